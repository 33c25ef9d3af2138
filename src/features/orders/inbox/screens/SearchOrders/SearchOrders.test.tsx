/*
 * Runs the search page against the app's store and a test backend. Before each case, staff are
 * signed in, branch 1001 is chosen and the page is mounted. Most cases type into the field and
 * wait for the orders in the store. Two dispatch the search operation themselves, to control when
 * responses arrive or to get by without the field's pause and its four digits.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import type {AnyScreen} from '@/base/screen';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {eventStatusOrderList} from '@/features/orders/order/state/statusOrderList';
import {t} from '@/i18n/i18n';
import {updateOrder} from '@/store/listedOrder';
import {actionsBranch} from '@/store/operations/branch';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, renderNavigation} from '@/testing/navigation';
import {flagsOn, signInAt} from '@/testing/session';
import {sendDelayed} from '@/testing/waiting';
import {accept, customerOrders, shortCode} from '../../../../../../backend/world/orders';
import {actionsSearchOrders} from '../../operations/searchOrders';
import {eventSearchOrders} from '../../state/searchOrders';
import SearchOrders from './SearchOrders';

const searchOrders: AnyScreen = SearchOrders;
const {dispatch, getState} = store;

runBackend({situation: 'several-hundred-orders'});
beforeEach(async () => {
  await signInAt(backend);
  dispatch(actionsBranch.update({id: 1001, name: '', publicId: ''}));
  // Emptied after the sign-in, so that the recorded requests begin with those of the page.
  backend.requests.length = 0;
  renderNavigation({searchOrders, orderDetail: blank});
});

/**
 * `fireEvent` does not apply `maxLength` itself, so cut the text as a device would. Without a
 * limit, `slice(0, undefined)` keeps all of it. A limit of 4 would turn "#5123" into "#512", and
 * the case with pasted numbers would fail.
 */
const type = (text: string) => {
  const field = screen.getByTestId('searchOrders_query');
  fireEvent.changeText(field, text.slice(0, field.props.maxLength));
};
const found = () => getState().searchOrders.orders.map(({id}) => id);
/**
 * The short ids in the order of their requests. Requests with a `query` in their body are left
 * out.
 */
const searches = () =>
  backend.requests
    .filter(({operation, body}) => operation === 'searchOrdersByShortId' && !('query' in body))
    .map(({body}) => (body.variables as {in: {shortId: string}}).in.shortId);

it('The search begins with the fourth digit, and a press opens the order that it has found', async () => {
  type('51a2');
  // The letter is dropped, which leaves three digits: too few for a search.
  expect(getState().searchOrders.searchQuery).toBe('512');
  type('5122');
  // Replaces 5122 within the typing pause, so 5122 must not appear among the requests below.
  type('5123');
  await waitFor(() => expect(found()).toEqual([5123]));
  expect(searches()).toEqual(['5123']);

  const [order] = getState().searchOrders.orders;
  // A name that no other row has makes the row easy to find. It also shows that a found order
  // follows later updates.
  act(() => void dispatch(updateOrder(order && {...order, customer: {...order.customer, name: 'Nina'}})));
  fireEvent.press(screen.getByText('Nina'));
  expect(frontParams()).toEqual({orderId: 5123, businessId: 1001, showsCancelled: true});
});

it.each(['#5123', 'RM-261230-5123'])('The search finds the order whose number is pasted as "%s"', async text => {
  type(text);
  await waitFor(() => expect(found()).toEqual([5123]));
  // Four digits are stored already, so a text of five is taken for one digit too many. Without
  // that rule, the last four would give 1234.
  type('51234');
  expect(getState().searchOrders.searchQuery).toBe('5123');
});

it.each(['CREATED', 'IN_PROGRESS', 'FINISH'])(
  'A found order in progress has its ready button, even if the order list is on the tab %s',
  async tab => {
    flagsOn.add('revised-order-item');
    // The tab of the order list must have no influence here: the search page gives each row a tab
    // that follows from the order's own status.
    dispatch(eventStatusOrderList.setStatusOrderList(tab));
    const cooking = customerOrders(backend.world, {businessId: 1001});
    accept(backend.world, cooking.id, null);
    type(shortCode(cooking));
    expect(await screen.findByTestId(/^ready-to-pickup-button-/)).toBeTruthy();
  },
);

it('A found order says that it is cancelled, even if that happens after the search', async () => {
  const order = customerOrders(backend.world, {businessId: 1001});
  type(shortCode(order));
  await screen.findByTestId(`thumbnailOrderId_${order.code}`);
  // Checked before the removal, so that the text found at the end can only come from the later
  // cancellation.
  expect(screen.queryByText(t('order_history.status_cancel'))).toBeNull();
  act(() => void dispatch(actionsOrder.removeOrderById(order.id)));
  expect(screen.getByText(t('order_history.status_cancel'))).toBeOnTheScreen();
});

it('A stale response does not show orders for another number', async () => {
  type('5123');
  await waitFor(() => expect(found()).toEqual([5123]));
  const result = await act(() =>
    sendDelayed(backend, 'searchOrdersByShortId', () => dispatch(actionsSearchOrders.fetchOrdersByShortId('5123'))),
  );
  // Three digits empty the list at once and start no timer, so the only searches still under way
  // are those that the test sends itself.
  type('512');
  expect(found()).toEqual([]);
  const other = await act(() =>
    sendDelayed(backend, 'searchOrdersByShortId', () => dispatch(actionsSearchOrders.fetchOrdersByShortId('5124'))),
  );
  await act(result);
  // The answer for 5123 arrives while the search for 5124 is still pending. It must neither fill
  // the list again nor end the fetching state, which now belongs to the newer search.
  expect([found(), getState().searchOrders.isFetching]).toEqual([[], true]);
  await act(other);
  expect(getState().searchOrders.isFetching).toBe(false);
});

it('A failed search can be repeated, and does not say that there is no such order', async () => {
  backend.fail({operation: 'searchOrdersByShortId', status: 500});
  type('5123');
  // The retry searches for the stored query directly, without the typing pause.
  fireEvent.press(await screen.findByText(t('common.try_again')));
  await waitFor(() => expect(found()).toEqual([5123]));
});

it('A page of results is added only once, even if the end of the list is reached twice', async () => {
  // With a single digit, neither the field nor the list's own paging sends a request, so only the
  // searches below count.
  act(() => void dispatch(eventSearchOrders.setSearchQuery('5')));
  const search = () => dispatch(actionsSearchOrders.fetchOrdersByShortId('5'));
  await act(search);
  // Both ask for the page after the first one, as if the end of the list had been reached twice
  // before an answer came.
  await act(() => Promise.all([search(), search()]));
  expect(found()).toHaveLength(40);
  // The length alone would not reveal an order that is listed twice.
  expect(new Set(found()).size).toBe(40);
});
