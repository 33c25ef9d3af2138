/*
 * Renders whole rows through `RenderItem` with the app's store and compares the texts, in reading
 * order, with one expected string per case. The fixtures derive from `accepted`, with times as
 * offsets from `NOW`. The fake clock starts at `NOW` and the timer context holds the same moment,
 * which makes the times exact. Store and clock are shared by the tests, so a test that needs
 * another tab or time has to set it itself.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {eventStatusOrderList} from '@/features/orders/order/state/statusOrderList';
import {i18n} from '@/i18n/i18n';
import {eventApiToken} from '@/services/api/state/apiToken';
import {note} from '@/shared/orders/knownOrders';
import type {ListedOrder} from '@/store/listedOrder';
import {listedOrder} from '@/testing/listedOrder';
import {flagsOn} from '@/testing/session';
import {CountUpTimerContext} from '../../countUpTimer';
import {RenderItem} from './RenderItem';

const NOW = 1_800_000_000_000;
const SECOND = 1000;
const MINUTE = 60 * SECOND;

/**
 * Cooking for 65 seconds reads "1:05". The two prices differ so that the cases show which one a
 * row takes: ฿1,234.50 normally, ฿1,300.00 while an edit is unpaid.
 */
const accepted = listedOrder({
  id: 123_456,
  orderId: 'RM-1-4821',
  orderStatus: 'IN_PROGRESS',
  customerType: 'DELIVERY',
  customer: {name: 'Nina'},
  business: {id: 1, branch: {primary: 'Siam'}},
  totalPrice: 1234.5,
  customerTotalPrice: 1300,
  orderPlacedTime: NOW - 2 * MINUTE,
  acceptedTime: NOW - 65 * SECOND,
  paid: true,
});
/**
 * Placed 2 minutes ago with 315 seconds to accept, it has 315 - 120 = 195 seconds left, which
 * reads "3 minutes". The case placed 6 minutes ago is 45 seconds too late, so the countdown's text
 * is gone and just "(1/3)" remains.
 */
const created = {...accepted, orderStatus: 'CREATED', acceptedTime: null, pendingOrders: 1, totalOrders: 3};
/**
 * The count ends when the order is ready, here at `NOW`, so it reads "1:05" as well.
 */
const ready = {...accepted, orderStatus: 'READY_TO_PICK_UP', orderReadyToPickUpTime: NOW};
const added = {...accepted, orderStatus: 'PENDING_ADD', customerType: 'DINE_IN', tableLabel: 'T7'};
const cancelled = {...accepted, orderStatus: 'CANCELED_DRIVER'};
const unpaid = {...accepted, customerType: 'SELF_DELIVERY', paid: false};
const campaign = {campaignType: 'KLK'};

beforeAll(() => {
  i18n.locale = 'en';
  // Fakes `Date` along with the timers, so time passes only when a test moves it.
  jest.useFakeTimers({now: NOW});
});
afterAll(() => jest.useRealTimers());

const goToOrderDetail = jest.fn();

/**
 * `isChain` is false, which is why "Siam" appears in none of the expected texts.
 */
const renderRow = (order: ListedOrder, testingMode = false) =>
  render(
    <Provider store={store}>
      <CountUpTimerContext value={NOW}>
        <RenderItem
          item={order}
          index={0}
          orderAcceptDurationInSecond={315}
          testingMode={testingMode}
          isChain={false}
          goToOrderDetail={goToOrderDetail}
        />
      </CountUpTimerContext>
    </Provider>,
  );

type Drawn = ReturnType<typeof screen.toJSON> | string;

/** Returns the texts that the user reads, in their order. */
function readTexts(node: Drawn): string[] {
  // A component that draws nothing gives null here.
  if (!node) return [];
  if (typeof node === 'string') return [node];
  if (Array.isArray(node)) return node.flatMap(readTexts);
  const parts = (node.children ?? []).flatMap(readTexts);
  // Joins the parts of a nested text without a space, so "ID" and "4821" read "ID4821", while
  // separate texts stay separate entries. Non-breaking spaces become plain ones, so that the
  // expected strings can be typed normally.
  return node.type === 'Text' ? [parts.join('').replaceAll('\u00A0', ' ')] : parts;
}

type Row = {order: Partial<ListedOrder>; tab?: string; flags?: string[]; testingMode?: boolean; shows: string};

const revised = ['revised-order-item'];
/**
 * With `revised` alone, a ready low-cost order shows its time. With both flags, "Waiting for rider
 * Low-cost" takes that place.
 */
const noRush = [...revised, 'no-rush-badge'];

// Without flags, the price follows the name and the time follows the button. On the card, the
// price follows the number, and the time comes before the button.
it.each<Row>([
  {order: accepted, shows: 'ID4821 Delivery Nina ฿1,234.50 Ready 1:05'},
  {order: {...accepted, acceptedTime: NOW - 61 * MINUTE}, shows: 'ID4821 Delivery Nina ฿1,234.50 Ready Over 60 mins'},
  {order: accepted, tab: 'DELIVERING', shows: 'ID4821 Delivery Nina ฿1,234.50 Ready'},
  {order: {...ready, orderId: 'A1-2-'}, shows: 'ID12- Delivery Nina ฿1,234.50 Ready 1:05'},
  {
    order: {...accepted, customerType: 'DINE_IN', tableLabel: 'T7'},
    shows: 'T7 Dine-in Nina ฿1,234.50 Finish order 1:05',
  },
  {order: {...created, customerType: 'DINE_IN', tableLabel: 'T7'}, shows: 'T7 Dine-in Nina ฿1,234.50'},
  {order: added, shows: 'T7 Dine-in Nina ฿1,234.50 New Order'},
  {order: added, flags: ['driver-arrival-time-visible'], shows: 'T7 Nina New Order'},
  {order: added, flags: noRush, shows: 'T7 ฿1,234.50 Nina New Order'},
  {order: {...accepted, customerType: 'LOCKER'}, shows: 'ID4821 LOCKER Nina ฿1,234.50 Ready 1:05'},
  {
    order: {...unpaid, updatePending: true},
    shows: 'ID4821 Self delivery Nina ฿1,300.00 Payment pending Await payment Ready 1:05',
  },

  {order: created, shows: 'ID4821 Delivery Nina ฿1,234.50 Accept within 3 minutes (1/3)'},
  {order: created, testingMode: true, shows: 'ID4821 Delivery Nina ฿1,234.50 Accept within 3 minutes'},
  {order: {...created, orderPlacedTime: NOW - 6 * MINUTE}, shows: 'ID4821 Delivery Nina ฿1,234.50 (1/3)'},
  {
    order: {...created, orderStatus: 'PENDING_ACCEPT'},
    testingMode: true,
    shows: 'ID4821 Delivery Nina ฿1,234.50 Accept order (1/3)',
  },

  {order: cancelled, tab: 'FINISH', shows: 'ID4821 Delivery Nina ฿1,234.50 Canceled'},
  {order: cancelled, tab: 'FINISH', flags: ['driver-arrival-time-visible'], shows: '#4821 Nina Canceled'},
  {order: cancelled, tab: 'FINISH', flags: revised, shows: '#4821 ฿1,234.50 Nina Canceled'},
  {order: cancelled, tab: 'FINISH', flags: noRush, shows: '#4821 ฿1,234.50 Nina Canceled'},

  {order: {...unpaid, updatePending: true}, flags: revised, shows: '#4821 ฿1,300.00 Nina 1:05 Payment pending Ready'},
  {order: {...accepted, driverArrivedTime: 1}, flags: revised, shows: '#4821 ฿1,234.50 Nina 1:05 Rider is here Ready'},
  {order: {...ready, deliveryMode: 'NO_RUSH'}, flags: revised, shows: '#4821 ฿1,234.50 Nina 1:05 Ready'},
  {
    order: {...ready, deliveryMode: 'NO_RUSH'},
    flags: noRush,
    shows: '#4821 ฿1,234.50 Nina Waiting for rider Low-cost Ready',
  },
  {order: {...ready, driverArrivedTime: 1}, flags: noRush, shows: '#4821 ฿1,234.50 Nina Rider is here Ready'},
  {order: accepted, flags: revised, tab: 'FINISH', shows: '#4821 ฿1,234.50 Nina'},
  {
    order: {...accepted, orderStatus: 'DRIVER_ARRIVED', governmentCampaign: campaign},
    flags: [...revised, 'government-campaign'],
    shows: '#4821 Wait for payment ฿1,234.50 Nina 1:05 Ready',
  },
  {
    order: {...accepted, driverArrivedTime: 1},
    flags: ['driver-arrival-time-visible'],
    shows: '#4821 Nina Rider is here Ready 1:05',
  },
])('The row shows $shows', ({order, tab = 'IN_PROGRESS', flags = [], testingMode = false, shows}) => {
  // The set of flags is shared, so flags of the previous case would otherwise choose the design of
  // this one.
  flagsOn.clear();
  for (const flag of flags) flagsOn.add(flag);
  // Has to come before the render, since the texts are read right after it and depend on the tab.
  store.dispatch(eventStatusOrderList.setStatusOrderList(tab));
  renderRow({...accepted, ...order}, testingMode);
  expect(readTexts(screen.toJSON()).join(' ')).toBe(shows);
});

it("The ready button opens the order's page if an edit isn't paid", () => {
  // The pending edit turns the press into a call of `goToOrderDetail`. The expected 0 is the index
  // given to `renderRow`'s item, read from the ref at the press.
  const order = {...accepted, updatePending: true};
  renderRow(order);
  fireEvent.press(screen.getByTestId('ready-to-pickup-button-RM-1-4821'));
  expect(goToOrderDetail).toHaveBeenCalledWith(order, 0);
});

it('The time to accept an order counts from its arrival, even if the clock of the device is slow', () => {
  store.dispatch(eventStatusOrderList.setStatusOrderList('CREATED'));
  store.dispatch(eventApiToken.setToken({accessToken: 'a', expiresAt: 4e9}));
  // Placed 4 minutes ahead of the device's clock. Counted from that time, 315 + 240 - 120 = 435
  // seconds would be left at the second render, or 7 minutes. Counted from the arrival, it is 315
  // - 120 = 195 seconds, or 3 minutes.
  const order = {...created, id: 77, orderPlacedTime: NOW + 4 * MINUTE};
  // Records the arrival at the present fake time, so it has to happen before the clock advances.
  note({orderId: order.id, businessId: 1}, {arrival: 'event'});
  // The row is drawn, removed and drawn again 2 minutes later, which shows that the time to accept
  // doesn't start anew with each mount.
  renderRow(order).unmount();
  jest.advanceTimersByTime(2 * MINUTE);
  renderRow(order);
  expect(readTexts(screen.toJSON()).join(' ')).toContain('Accept within 3 minutes');
  // Takes back the 2 minutes, since the fixtures of the next test are relative to `NOW`.
  jest.setSystemTime(NOW);
});

it("The ready button is disabled until the customer and the shop have confirmed a government campaign's order", () => {
  flagsOn.add('government-campaign');
  // A function, because `screen` refers to the latest render: the second call finds the button of
  // the second row.
  const button = () => screen.getByTestId('ready-to-pickup-button-RM-1-4821');
  renderRow({...accepted, governmentCampaign: {...campaign, customerConfirmTime: 1}});
  expect(button()).toBeDisabled();
  // Differs from the order above just in the restaurant's confirmation, so that alone must unlock
  // the button.
  renderRow({...accepted, governmentCampaign: {...campaign, customerConfirmTime: 1, restaurantConfirmTime: 2}});
  expect(button()).toBeEnabled();
});
