/*
 * Tests the order history actions on the app's store and a test backend: paging, reloads, changes
 * of filter, branch or range, statistics and read marks. Each test calls `start` first, which
 * moves all orders to one day and empties the request log. The lists can then be found under the
 * single key `key`, and the logged requests are those of the test alone. Many tests check these
 * requests as well as the store, since a superfluous request leaves no trace in a list.
 */
import {store} from '@/app/store';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {sendDelayed} from '@/testing/waiting';
import {isCancelled} from '../../../../../backend/world/orders';
import {actionsOrderHistory} from './orderHistory';

const {dispatch, getState} = store;
const history = () => getState().orderHistory.value;

const now = new Date();
const today = {startDate: now, endDate: now};
/**
 * Builds the store's key from local date parts. Months count from 0, hence the 1, and the padding
 * turns 5 March 2026 into "2026-03-05".
 */
const key = [now.getFullYear(), now.getMonth() + 1, now.getDate()].map(part => String(part).padStart(2, '0')).join('-');
const ids = () => history().items[key]?.map(({foodOrder}) => foodOrder?.id) ?? [];
const cancelledIds = () => history().cancelledOrder.items.map(({foodOrder}) => foodOrder?.id);

runBackend();

async function start(situation?: string) {
  await startOverAt(backend, {situation});
  // Move all orders to the same day, even if the test runs right after midnight.
  for (const order of backend.world.orders) {
    // Adding the id in milliseconds gives each order its own time, so their sequence is definite:
    // order 5 is placed 9,995 ms before `now`, and order 6 one millisecond later.
    order.placedTime = now.getTime() - 10_000 + order.id;
    // Only times that exist are moved, so an open order doesn't become a finished or cancelled
    // one.
    if (order.finishedTime) order.finishedTime = order.placedTime;
    if (order.cancelledTime) order.cancelledTime = order.placedTime;
  }
  // Starting over may send requests too, and they would spoil the counts below.
  backend.requests.length = 0;
}

/**
 * Keeps the order in which the requests were sent, so that tests can compare them by position.
 */
const inputs = (operation: string) =>
  backend.requests
    .filter(request => request.operation === operation && !('query' in request.body))
    .map(({body}) => body.variables);

it('a list loads page by page, and a page that is requested twice is added only once', async () => {
  await start('several-hundred-orders');
  await dispatch(actionsOrderHistory.updateWithId(today, 1001, ['FINISH'], []));
  expect(ids()).toHaveLength(20);
  await Promise.all([dispatch(actionsOrderHistory.loadMore(key)), dispatch(actionsOrderHistory.loadMore(key))]);
  expect(new Set(ids()).size).toBe(40);
  // The set above would hide repeated orders. If the page was added twice, the list would have 60
  // entries, but still 40 different ids.
  expect(ids()).toHaveLength(40);

  const dayStart = new Date(now).setHours(0, 0, 0, 0);
  const expectedInput = {
    startDate: dayStart,
    endDate: new Date(now).setHours(23, 59, 59, 999),
    orderStates: ['FINISH'],
  };
  const [first, second] = inputs('getOrderHistory');
  expect(first).toMatchObject({ordersHistoryInput: {...expectedInput, businessId: 1001, isCloudKitchen: false}});
  expect(second).toMatchObject({ordersHistoryInput: {...expectedInput, pageToken: expect.any(String)}});

  await dispatch(actionsOrderHistory.loadMore('2020-01-01'));
  // No list is stored for that day, so nothing is sent. The three requests are the first page and
  // the two simultaneous calls for the second.
  expect(inputs('getOrderHistory')).toHaveLength(3);
});

it('the list shows the orders of the newest filter, even if an earlier response comes later', async () => {
  await start();
  const finishFirstLoad = await sendDelayed(backend, 'getOrderHistory', () =>
    dispatch(actionsOrderHistory.update(today, [], [])),
  );
  await dispatch(actionsOrderHistory.update(today, ['CANCELED'], []));
  const cancelled = ids();
  await finishFirstLoad();
  expect(ids()).toEqual(cancelled);
  expect(getState().orderHistory.isFetching).toBe(false);
});

it('a reload keeps the length of the list, and a stale reload requests no further pages', async () => {
  await start('several-hundred-orders');
  const load = () => dispatch(actionsOrderHistory.updateWithId(today, 1001, ['FINISH'], []));
  await load();
  const finishReload = await sendDelayed(backend, 'getOrderHistory', load);
  // The list grows to 40 while its reload is still waiting, so the reload has to bring back two
  // pages, not one.
  await dispatch(actionsOrderHistory.loadMore(key));
  await finishReload();
  expect(ids()).toHaveLength(40);

  backend.requests.length = 0;
  const finishStaleLoad = await sendDelayed(backend, 'getOrderHistory', load);
  await load();
  await finishStaleLoad();
  // One request belongs to the stale reload and two to the newer one, which loads 20 orders each
  // time. A fourth would mean that the stale reload went on to its second page.
  expect([ids().length, backend.requests.length]).toEqual([40, 3]);
});

// Each case changes one thing only. Both new views start on the same day as the old one and so
// share its key, which means that the old data would stay visible unless it was removed.
it.each([
  ['branch', today, 1002],
  ['range', {startDate: now, endDate: new Date(now.getTime() + 86_400_000)}, 1001],
])(
  "after a change of the %s, the old orders and statistics are removed even if the new ones can't be loaded",
  async (_, range, branch) => {
    await start();
    await dispatch(actionsOrderHistory.updateWithId(today, 1001, [], []));
    await dispatch(actionsOrderHistory.updateStatisticWithId(today, 1001));
    // Makes sure that there is something to remove; otherwise the last check would pass without
    // proving anything.
    expect([ids().length > 0, history().statistics[key] !== undefined]).toEqual([true, true]);
    for (const operation of ['getOrderHistory', 'getOrderStatistics']) backend.fail({operation, message: '500 No'});
    await expect(dispatch(actionsOrderHistory.updateWithId(range, branch, [], []))).rejects.toThrow('500 No');
    await expect(dispatch(actionsOrderHistory.updateStatisticWithId(range, branch))).rejects.toThrow('500 No');
    expect([ids(), history().statistics[key]]).toEqual([[], undefined]);
  },
);

it('the statistics of a day are kept, and its cancelled orders can be marked as read', async () => {
  await start();
  const statistics = await dispatch(actionsOrderHistory.updateStatisticWithId(today, 1001));
  expect(statistics.numberOfCancelledOrder).toBeGreaterThan(0);
  expect(history().statistics[key]).toEqual(statistics);

  await dispatch(actionsOrderHistory.update(today, ['CANCELED'], []));
  const unread = history().items[key]?.find(({foodOrder}) => !foodOrder?.cancellationReadTime)?.foodOrder;
  await dispatch(actionsOrderHistory.read(today, unread?.id ?? 0));
  // Looks the order up in the store again, because `unread` was taken before the change.
  const read = history().items[key]?.find(({foodOrder}) => foodOrder?.id === unread?.id);
  expect(read?.foodOrder?.cancellationReadTime).toBeGreaterThan(0);
});

it('the cancelled orders load page by page, and a page that has failed can be requested again', async () => {
  await start('several-hundred-orders');
  // With 20 orders a page, 45 ids make pages of 20, 20 and 5.
  const wanted = backend.world.orders.slice(0, 45).map(({id}) => id);
  const load = (isLoadMore: boolean) => dispatch(actionsOrderHistory.getOrdersById(wanted, isLoadMore));
  await load(false);
  expect(cancelledIds()).toHaveLength(20);
  const token = history().cancelledOrder.nextPage;
  backend.fail({operation: 'getOrdersByIds', status: 500});
  await expect(load(true)).rejects.toThrow('500');
  // The failed call has left the token in place, so both calls send it again. Only the first
  // response is added, which makes 40 orders.
  await Promise.all([load(true), load(true)]);
  await load(true);
  expect([cancelledIds().length, new Set(cancelledIds()).size]).toEqual([45, 45]);
  // The last page has left no token, so this call sends nothing. The list of requests below proves
  // it: seven loads follow the first one, but it has only six entries in all.
  await load(true);
  await load(false);
  expect(cancelledIds()).toHaveLength(20);
  expect(inputs('getOrdersByIds')).toMatchObject([
    {in: {pageToken: '', businessId: 1001}},
    {in: {pageToken: token}},
    {in: {pageToken: token}},
    {in: {pageToken: token}},
    {in: {pageToken: expect.stringMatching(/./)}},
    {in: {pageToken: ''}},
  ]);
});

it('an order of the list of cancelled orders can be marked as read', async () => {
  await start();
  const order = backend.world.orders.find(each => isCancelled(each) && !each.cancellationReadTime);
  const id = order?.id ?? 0;
  // The order has to be in the store first, because `readCancelOrder` changes the stored list and
  // doesn't load it.
  await dispatch(actionsOrderHistory.getOrdersById([id], false));
  await dispatch(actionsOrderHistory.readCancelOrder(id));
  expect(history().cancelledOrder.items[0]?.foodOrder?.cancellationReadTime).toBeGreaterThan(0);
});

it('the list can also be loaded over the REST interface', async () => {
  await start('several-hundred-orders');
  const orders = () => history().legacy.items[key]?.orders ?? [];
  await dispatch(actionsOrderHistory.legacyUpdateWithId(today, 1001, ['FINISH', 'CANCELED'], []));
  await dispatch(actionsOrderHistory.legacyLoadMore(key));
  expect(new Set(orders().map(({id}) => id)).size).toBe(40);
  // `every` is also true for an empty list, so it is the count above that proves that orders were
  // loaded.
  expect(orders().every(({orderStatus}) => orderStatus === 'FINISH')).toBe(true);
});

it('the requests fail without a user', async () => {
  await start();
  dispatch({type: 'RESET'});
  await expect(dispatch(actionsOrderHistory.update(today, [], []))).rejects.toThrow('cannot get user id');
  // This action rejects with a plain string, so `toBe` compares the value itself, where `toThrow`
  // above expects an error.
  await expect(dispatch(actionsOrderHistory.getOrdersById([1], false))).rejects.toBe('User Id is not found.');
  await expect(dispatch(actionsOrderHistory.getOrderCancelDescription(1, 1001))).rejects.toMatch('not found');
  // The user is checked before anything is sent, so the log must still be empty.
  expect(backend.requests).toEqual([]);
});
