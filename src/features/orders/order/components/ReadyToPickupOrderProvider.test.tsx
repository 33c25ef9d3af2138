/*
 * Renders the provider around three buttons and checks when its question opens, stays and goes
 * away. The tests press a button, answer through the popup's test ids, or change the order in the
 * store while another page is on top. `answered` is called when the promise of a press resolves,
 * which tells whether that press is finished.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {updateOrder} from '@/store/listedOrder';
import {listedOrder} from '@/testing/listedOrder';
import {blank, renderNavigation} from '@/testing/navigation';
import {AppText} from '@/ui/AppText';
import {actionsOrder} from '../operations/order';
import {eventOrders} from '../state/orders';

import {ReadyToPickupOrderProvider, useReadyToPickupOrder} from './ReadyToPickupOrderProvider';

/**
 * The age of five seconds matters: the question needs an age above zero and below the remote
 * limit.
 */
const orderOf = (id: number) => ({
  id,
  orderId: `RM-1-${5000 + id}`,
  customerType: 'DELIVERY',
  orderPlacedTime: Date.now() - 5000,
});
const answered = jest.fn();

function Rows() {
  const {markOrderAsReadyToPickup} = useReadyToPickupOrder();
  return [1, 2, 3].map(id => (
    <AppText key={id} onPress={() => void markOrderAsReadyToPickup(orderOf(id)).then(answered)}>
      {`Ready ${id}`}
    </AppText>
  ));
}

const List = () => (
  <ReadyToPickupOrderProvider>
    <Rows />
  </ReadyToPickupOrderProvider>
);

const ask = (id: number) => act(async () => fireEvent.press(screen.getByText(`Ready ${id}`)));
const press = (button: string) => act(async () => fireEvent.press(screen.getByTestId(`readyToPickup_${button}`)));
const isAsked = () => screen.queryAllByTestId('readyToPickup_ready', {includeHiddenElements: true}).length > 0;

beforeEach(() => {
  answered.mockClear();
  renderNavigation({order: List, orderDetail: blank});
});

// "Ready" for order 1 hangs on `change`, "Not yet" closes its question, and order 2 opens another.
// When `change` resolves, `confirm` ends question 1 a second time, which must leave the heading of
// order 2, ID5002, in place.
test("a slow response for one order doesn't close the question about the next one", async () => {
  let answer = () => {};
  const change = new Promise<null>(resolve => (answer = () => resolve(null)));
  jest.spyOn(actionsOrder, 'updateStatus').mockReturnValueOnce(() => change);
  await ask(1);
  await press('ready');
  await press('notYet');
  await ask(2);
  await act(async () => answer());
  expect(screen.getByRole('heading')).toHaveTextContent(/ID5002/);
});

test.each([
  ['still waits', {orderStatus: 'DRIVER_CONFIRMED'}, true],
  ['was made ready', {orderStatus: 'READY_TO_PICK_UP', orderReadyToPickUpTime: 1}, false],
  ['was cancelled', undefined, false],
])(
  'whether staff who come back from another page are still asked about an order that %s: %s',
  async (_, change, isToAsk) => {
    // The order has to be in the store before the press, since the provider watches only orders
    // that it finds there and that can become ready.
    const cooking = listedOrder({...orderOf(3), orderStatus: 'IN_PROGRESS'});
    store.dispatch(updateOrder(cooking));
    await ask(3);
    await act(async () => navigate('orderDetail', {orderId: 4}));
    act(
      () => void store.dispatch(change ? updateOrder({...cooking, ...change}) : eventOrders.cancelOrder({orderId: 3})),
    );
    await act(async () => goBack());
    expect(isAsked()).toBe(isToAsk);
    // The pressed button can be used again.
    expect(answered.mock.calls.length > 0).toBe(!isToAsk);
  },
);

// This test adds no order to the store, so the question must open without one to watch.
test('staff are also asked about an order from the search results', async () => {
  await ask(1);
  expect(isAsked()).toBe(true);
});
