/*
 * Renders `List` with the real store and drives it through events, as a load or a change of branch
 * would. The tests check what an empty tab says and when it may say so, how the sections close,
 * and that one broken row leaves the others intact. The store is shared by the tests, so each
 * starts with a reset and then sets its shop or tab before it renders.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {userLog} from '@/base/userLog';
import {eventOrders} from '@/features/orders/order/state/orders';
import {eventStatusOrderList} from '@/features/orders/order/state/statusOrderList';
import {i18n} from '@/i18n/i18n';
import {eventBranch} from '@/store/state/branch';
import {eventRestaurant} from '@/store/state/restaurant';
import {listedOrder} from '@/testing/listedOrder';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {List} from './List';

const {dispatch} = store;
/**
 * The loads do nothing, so orders and loading states come from the dispatched events alone.
 */
const Inbox = () => <List refresh={async () => {}} reloadInPlace={async () => {}} hasFailed={false} />;

const businessInformation = {
  id: 57,
  publicId: 'p57',
  uiMode: 'FOOD',
  name: {primary: 'Som'},
  workingHours: [],
  deliveryHours: [],
};
/**
 * Puts a single shop in view, whose own setting then decides between the usual empty text and the
 * panel for automatic acceptance.
 */
const manage = (autoAccept: boolean) =>
  dispatch(
    eventRestaurant.setRestaurant({
      id: 57,
      mxEnabled: false,
      posEnabled: false,
      businessInformation,
      businessSetting: {autoAccept},
    }),
  );

/** Opens the order list, whose first load returns no orders. */
function openInbox() {
  renderNavigation({order: Inbox});
  // Two separate `act` calls let the list render once while loading and once after it. The four
  // statuses cover the tabs of the table below, so the helper needn't know which one is open.
  for (const isFetching of [true, false]) {
    act(() => {
      for (const status of ['CREATED', 'IN_PROGRESS_WITH_READY_TO_PICKUP', 'DELIVER_TO_CUSTOMER', 'FINISH'] as const) {
        dispatch(eventOrders.isFetching({status, isFetching}));
      }
    });
  }
}

const tip = 'Tips: Press tab above to see order status.';

beforeEach(() => {
  i18n.locale = 'en';
  dispatch({type: 'RESET'});
  dispatch(eventOrders.setCount({status: 'CREATED', value: 0}));
});

// The third case has auto-accept on and still expects the usual text, because the panel belongs to
// the tab of new orders.
it.each([
  ['CREATED', false, [tip, 'No new orders']],
  ['CREATED', true, [tip, 'Auto-accept orders mode']],
  ['IN_PROGRESS', true, ['No working orders', 'Tap "Ready" when the order is prepared']],
  ['DELIVERING', false, ['No delivering orders']],
  ['FINISH', false, ['No finish orders']],
])('The tab %s says why it is empty (auto-accept: %s)', (tab, autoAccept, expected) => {
  manage(autoAccept);
  dispatch(eventStatusOrderList.setStatusOrderList(tab));
  openInbox();
  for (const text of expected) screen.getByText(text);
  // Also proves that the tip is absent from the other tabs, which the loop above can't show.
  expect(screen.queryAllByText(tip)).toHaveLength(expected.includes(tip) ? 1 : 0);
});

// No loading event is sent here, so the count of loads never rises and the empty list has to stay
// silent.
it('A tab does not say that it is empty before it is loaded', () => {
  manage(false);
  renderNavigation({order: Inbox});
  expect(screen.queryByText('No new orders')).toBeNull();
});

it('A tab says that it is empty even if it was loaded between two renders', () => {
  manage(false);
  renderNavigation({order: Inbox});
  act(() => {
    // Both events fall into one `act`, so no render needs to see `isFetching` as true. What
    // reveals the load is the count that `useIsFirstLoadDone` compares.
    for (const isFetching of [true, false]) dispatch(eventOrders.isFetching({status: 'CREATED', isFetching}));
  });
  expect(screen.queryByText('No new orders')).not.toBeNull();
});

it('A tab does not say that it is empty before it is loaded for the next branch', () => {
  manage(false);
  openInbox();
  screen.getByText('No new orders');
  // The branch is part of the `key` in `List`, so the tab mounts anew and forgets that it was
  // loaded.
  act(() => void dispatch(eventBranch.update({id: 58, name: '', publicId: '', permissions: []})));
  expect(screen.queryByText('No new orders')).toBeNull();
});

it('Unpaid orders have a section of their own, and each section can be closed', () => {
  manage(false);
  openInbox();
  const unpaid = listedOrder({orderId: 'RM-1-4821', orderStatus: 'IN_PROGRESS', customerType: 'SELF_DELIVERY'});
  // The shop has no riders of its own, so this order is what brings in the sections. The tab stays
  // mounted and still counts as loaded, hence the empty text for new orders.
  act(() => void dispatch(eventOrders.setOrders({status: 'WAITING_PAYMENT', orders: [unpaid]})));
  // Gives a pair: whether the empty text of the first section is visible, and whether the unpaid
  // order is.
  const shown = () => [screen.queryByText('No new orders'), screen.queryByText('ID4821')].map(Boolean);
  expect(shown()).toEqual([true, true]);
  screen.getByTestId('orderList_paymentOrder0');
  fireEvent.press(screen.getByText('New Order'));
  expect(shown()).toEqual([false, true]);
  fireEvent.press(screen.getByText('Waiting for Payment'));
  expect(shown()).toEqual([false, false]);
});

// An object as the name makes React throw while it draws the row, as objects are not valid
// children.
it('Staff can open an order whose row can not be drawn, and all other rows stay as they are', () => {
  // Keeps the expected errors of the broken row out of the test output.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const log = jest.spyOn(userLog, 'record');
  dispatch(eventStatusOrderList.setStatusOrderList('IN_PROGRESS'));
  renderNavigation({order: Inbox, orderDetail: blank});
  const cooking = (id: number, name: unknown) =>
    listedOrder({id, orderId: `RM-${id}`, orderStatus: 'IN_PROGRESS', customer: {name: name as string}});
  const load = (name: unknown) => {
    const orders = [cooking(4821, 'Nina'), cooking(4822, name), cooking(4823, 'Somchai')];
    act(() => void dispatch(eventOrders.setOrders({status: 'IN_PROGRESS_WITH_READY_TO_PICKUP', orders})));
    // Returns the texts found on the screen, in the order of this list, so that one comparison
    // covers all three rows.
    return ['ID4821', 'Nina', 'ID4822', 'Lek', 'ID4823', 'Somchai'].filter(text => screen.queryByText(text));
  };
  // The broken row keeps its order number and loses just the name "Lek".
  const bare = ['ID4821', 'Nina', 'ID4822', 'ID4823', 'Somchai'];
  expect(load({th: 'Lek'})).toEqual(bare);
  expect(log).toHaveBeenCalledWith('OMX_Crash', expect.stringContaining('4822'));
  // A valid name brings the full row back, so the failure must not stick to the row. The next load
  // breaks it a second time.
  expect(load('Lek')).toContain('Lek');
  expect(load({th: 'Lek'})).toEqual(bare);
  fireEvent.press(screen.getByText('ID4822'));
  expect(openScreens()).toContain('orderDetail');
});
