/*
 * Sends order actions to the app's store and reads back which of the ten lists hold an order, in
 * which sequence, and which objects stayed the same. Orders reach the lists as server responses
 * (`setOrders`, `appendOrders`) or as single changes (`updateOrder`, `readOrder`). The load tests
 * depend on the sequence of dispatches, since a list numbers a load when `isFetching` becomes true
 * and notes later changes under that number. All tests share one store, which is reset before
 * each.
 */
import {store} from '@/app/store';
import type {ListedOrder} from '@/store/listedOrder';
import {listedOrder} from '@/testing/listedOrder';

import {mapOrderListStateToOrderStatus, mapOrderStatusToOrderTabStatus, ORDER_STATUS_STATE} from '../orderStates';
import {eventOrders} from './orders';

const {dispatch} = store;
const lists = () => store.getState().orders;
type ListName = keyof ReturnType<typeof lists>;

const order = (id: number, orderStatus: string, change: Partial<ListedOrder> = {}) =>
  listedOrder({id, orderStatus, ...change});

const ids = (name: ListName) => lists()[name].items.map(({id}) => id);
const names = () => Object.keys(lists()) as ListName[];
/**
 * The names follow the key order in `combineReducers`, so expected arrays must too: `delivering`
 * comes before `deliverToCustomer`.
 */
const holding = (id: number) => names().filter(name => ids(name).includes(id));

beforeEach(() => {
  dispatch({type: 'RESET'});
});

// An order can be in several lists, since a list takes it if its key equals either the status or
// what the status maps to. It can also be in none, as for `CANCELED_OWNER`. The last row is a name
// that plain objects inherit, so a bare property lookup by status would find a function there.
it.each([
  ['CREATED', ['created']],
  ['PENDING_ACCEPT', ['created']],
  ['IN_PROGRESS', ['inProgress', 'inProgressWithReadyToPickup']],
  ['READY_TO_PICK_UP', ['inProgressWithReadyToPickup']],
  ['DRIVER_CONFIRMED', ['inProgressWithReadyToPickup']],
  ['DRIVER_ARRIVED', ['inProgressWithReadyToPickup']],
  ['PENDING_DELIVERY', ['inProgressWithReadyToPickup']],
  ['PENDING_PICK_UP', ['inProgressWithReadyToPickup']],
  ['READY_TO_CALL_ROAMLY', ['inProgressWithReadyToPickup']],
  ['DELIVERING', ['delivering', 'deliverToCustomer']],
  ['FINDING_DRIVER', ['deliverToCustomer', 'findingDriver']],
  ['DRIVER_MATCHED', ['deliverToCustomer', 'driverMatched']],
  ['DELIVER_TO_CUSTOMER', ['deliverToCustomer']],
  ['FINISH', ['finish']],
  ['WAITING_PAYMENT', ['waitingPayment']],
  ['CANCELED', ['canceled']],
  ['CANCELED_OWNER', []],
  ['CK_IN_PROGRESS', []],
  ['PENDING_ADD', ['inProgressWithReadyToPickup']],
  ['constructor', []],
])('an order that becomes %s moves to the right lists', (status, expected) => {
  // `setOrders` doesn't check whether orders belong to the list, so order 7 starts in each of
  // these lists. The update must then also remove it where it doesn't belong.
  for (const key of ORDER_STATUS_STATE) dispatch(eventOrders.setOrders({status: key, orders: [order(7, 'old')]}));
  dispatch(eventOrders.updateOrder(order(7, status)));
  expect(holding(7)).toEqual(expected);
});

it('an unpaid self-delivery order is also in the list of unpaid orders', () => {
  const selfDelivery = order(7, 'IN_PROGRESS', {customerType: 'SELF_DELIVERY'});
  dispatch(eventOrders.updateOrder(selfDelivery));
  expect(holding(7)).toEqual(['inProgress', 'waitingPayment', 'inProgressWithReadyToPickup']);
  dispatch(eventOrders.updateOrder({...selfDelivery, paid: true}));
  expect(holding(7)).toEqual(['inProgress', 'inProgressWithReadyToPickup']);
});

it('a changed order keeps its place, a new one comes last, and other lists stay the same', () => {
  const orders = [order(1, 'CREATED'), order(2, 'CREATED'), order(3, 'CREATED')];
  dispatch(eventOrders.setOrders({status: 'CREATED', orders}));
  const before = lists();
  dispatch(eventOrders.updateOrder(order(2, 'CREATED', {new: false})));
  dispatch(eventOrders.updateOrder(order(4, 'CREATED')));
  dispatch(eventOrders.readOrder(1));
  // No list has order 9, so its position is -1 and each list is returned as it is.
  dispatch(eventOrders.readOrder(9));
  expect(lists().created.items.map(({id, new: isNew}) => [id, isNew])).toEqual([
    [1, false],
    [2, false],
    [3, true],
    [4, true],
  ]);
  expect(lists().created.items[2]).toBe(orders[2]);
  // This holds only while `countAll` is -1 in the other lists. An `updateOrder` replaces any list
  // whose count is known, to reset that count.
  expect(names().filter(name => lists()[name] !== before[name])).toEqual(['created']);
});

it('a load keeps the changes that events have made meanwhile', () => {
  const loaded = () => [1, 2, 3, 4].map(id => order(id, 'CREATED'));
  dispatch(eventOrders.setOrders({status: 'CREATED', orders: [...loaded(), order(5, 'CREATED')]}));
  const before = lists().created.items;
  dispatch(eventOrders.isFetching({status: 'CREATED', isFetching: true}));
  dispatch(eventOrders.readOrder(2));
  dispatch(eventOrders.updateOrder(order(3, 'IN_PROGRESS')));
  dispatch(eventOrders.updateOrder(order(6, 'CREATED')));
  dispatch(eventOrders.isFetching({status: 'CREATED', isFetching: false}));
  // Without `load`, the newest number counts, here 1. Orders 2, 3 and 6 were noted under 1 and
  // keep their present state: 2 stays read, 3 stays out, 6 stays in. Order 5 has no note and isn't
  // in the response, so it goes.
  dispatch(eventOrders.setOrders({status: 'CREATED', orders: loaded()}));
  expect(lists().created.items).toEqual([before[0], order(2, 'CREATED', {new: false}), before[3], order(6, 'CREATED')]);
  // An unchanged order stays the same object, so that its row isn't rendered again.
  expect(lists().created.items[0]).toBe(before[0]);

  // An earlier load was still in flight.
  dispatch(eventOrders.updateOrder(order(8, 'CREATED')));
  // This counts as load 1 again, which is still valid. The previous `setOrders` cleared the notes
  // up to 1, so only order 8, changed since then, survives the empty response.
  dispatch(eventOrders.setOrders({status: 'CREATED', orders: []}));
  expect(ids('created')).toEqual([8]);
});

it('a load keeps all changes since its begin, even if another load has begun after it', () => {
  const begin = () => {
    dispatch(eventOrders.isFetching({status: 'CREATED', isFetching: true}));
    return lists().created.newestLoad;
  };
  const first = begin();
  // The first load may return the order as new. This list has never had the order.
  dispatch(eventOrders.updateOrder(order(1, 'IN_PROGRESS')));
  dispatch(eventOrders.updateOrder(order(2, 'CREATED')));
  const second = begin();
  // Load 1 is no longer the newest, but it isn't stale until a later load has delivered its
  // orders.
  dispatch(eventOrders.setOrders({status: 'CREATED', orders: [order(1, 'CREATED')], load: first}));
  expect(ids('created')).toEqual([2]);
  // Order 2 was changed before load 2 began, so this response counts as newer, and its absence
  // removes the order.
  dispatch(eventOrders.setOrders({status: 'CREATED', orders: [order(3, 'CREATED')], load: second}));
  expect(ids('created')).toEqual([3]);
});

it('every update resets the counts for all businesses', () => {
  dispatch(eventOrders.setCountAll({status: 'CREATED', value: 4}));
  dispatch(eventOrders.setCount({status: 'CREATED', value: 3}));
  dispatch(eventOrders.setCount({status: 'CREATED', value: -1}));
  // An update without an order touches no items, but still sets `countAll` to -1.
  dispatch(eventOrders.updateOrder(undefined));
  expect(lists().created).toMatchObject({items: [], countAll: -1, count: 3});
});

it('the next page keeps the present copy of an order that the list has already', () => {
  const [held, again] = [order(1, 'FINISH', {paid: true}), order(1, 'FINISH')];
  dispatch(eventOrders.setOrders({status: 'FINISH', orders: [held]}));
  dispatch(eventOrders.appendOrders({status: 'FINISH', orders: [again, order(2, 'FINISH')]}));
  // This list is closed, but its two orders fit into one page of 20, so the cursor isn't cleared.
  dispatch(eventOrders.setCursor({status: 'FINISH', cursor: 'next'}));
  expect(ids('finish')).toEqual([1, 2]);
  expect(lists().finish.items[0]).toBe(held);

  dispatch(eventOrders.resetOrders());
  expect(lists().finish).toMatchObject({items: [], cursor: 'next'});
  dispatch(eventOrders.setCursor({status: 'FINISH', cursor: ''}));
  expect(lists().finish.cursor).toBeNull();
});

it('an order is removed from all lists, or only from those with its old status', () => {
  dispatch(eventOrders.setOrders({status: 'FINISH', orders: [order(1, 'FINISH')]}));
  dispatch(eventOrders.setOrders({status: 'DELIVERING', orders: [order(1, 'DELIVERING')]}));
  // The status is compared with that of each list's own copy, not with the list's key. The copy in
  // `delivering` differs from `FINISH` and goes.
  dispatch(eventOrders.removeOrderFromListById({orderId: 1, status: 'FINISH'}));
  expect(holding(1)).toEqual(['finish']);
  dispatch(eventOrders.cancelOrder({orderId: 1}));
  expect(holding(1)).toEqual([]);
});

it('each status has its tab', () => {
  const tabs = ['READY_TO_PICK_UP', 'DRIVER_MATCHED', 'FINISH', 'WAITING_PAYMENT', 'CANCELED'];
  expect(tabs.map(mapOrderStatusToOrderTabStatus)).toEqual([
    'IN_PROGRESS',
    'DELIVERING',
    'FINISH',
    undefined,
    undefined,
  ]);
  expect(mapOrderListStateToOrderStatus('IN_PROGRESS_WITH_READY_TO_PICKUP')).toBe('IN_PROGRESS');
});

it('the list of finished orders keeps one page while it is closed, and all other lists keep everything', () => {
  const file = (status: string, count: number) => {
    for (let id = 1; id <= count; id++) dispatch(eventOrders.updateOrder(order(id, status)));
  };
  file('CREATED', 50);
  expect(ids('created')).toHaveLength(50);
  dispatch(eventOrders.lookAt({status: 'FINISH', isLookedAt: true}));
  dispatch(eventOrders.setCursor({status: 'FINISH', cursor: 'next'}));
  file('FINISH', 50);
  expect(ids('finish')).toHaveLength(50);
  // Closing already cuts the list to orders 31 to 50 and clears the cursor. Order 51 then makes
  // 21, and the next cut leaves 32 to 51.
  dispatch(eventOrders.lookAt({status: 'FINISH', isLookedAt: false}));
  dispatch(eventOrders.updateOrder(order(51, 'FINISH')));
  expect([ids('finish').length, ids('finish').at(-1), lists().finish.cursor]).toEqual([20, 51, null]);
});
