/*
 * Runs the order operations with the app's own store against a simulated backend, and checks the
 * lists, the requests sent and what staff are told. Tests change the orders in the backend's world
 * directly, so the app only learns of it from its next response. They also hold, delay or fail
 * single operations to bring responses into a chosen order. The log of requests is emptied once
 * the session has started, so the counts cover only what a test does itself.
 */
import {store} from '@/app/store';
import {execPromise} from '@/base/execPromise';
import {t} from '@/i18n/i18n';
import type {BusinessMode} from '@/store/business';
import {actionsChain} from '@/store/operations/chain';
import {backend, runBackend} from '@/testing/backend';
import {flagsOn, startOverAt} from '@/testing/session';
import {sendDelayed, stopTimers, until} from '@/testing/waiting';
import {customerOrders, type OrderStatus, readyToPickUp} from '../../../../../backend/world/orders';
import {eventOrderDetailPage} from '../state/orderDetailPage';
import {eventOrders} from '../state/orders';
import {actionsOrder} from './order';
import {actionsOrderDetail} from './orderDetail';
import {actionsOrderDetailPage} from './orderDetailPage';

const {dispatch, getState} = store;
/**
 * A function, since actions replace the state: a list kept from before an action would still show
 * the old orders.
 */
const lists = () => getState().orders;

runBackend();

async function start(situation?: string, email?: string) {
  await startOverAt(backend, {situation, email});
  backend.requests.length = 0;
}
beforeEach(() => start());

/**
 * Returns the requests of an operation. The app sends a document again with its text if the gateway doesn't know it
 * yet: such a repetition is left out.
 */
const calls = (operation: string) =>
  backend.requests.filter(request => request.operation === operation && !('query' in request.body));
const inputs = (operation: string) =>
  calls(operation).map(({body}) => (body.variables as {in: Record<string, unknown>}).in);

/**
 * Returns the backend's own object, not a copy: setting its status changes what the backend
 * answers from then on. The search goes by the present status, so after such a change the same
 * call finds another order or throws.
 */
const orderIn = (status: OrderStatus, customerType = 'DELIVERY') => {
  const order = backend.world.orders.find(
    each => each.businessId === 1001 && each.status === status && each.customerType === customerType,
  );
  if (!order) throw new Error(`The backend has no ${status} order for ${customerType}`);
  return order;
};

/**
 * Returns the names in the order of the state's keys. Expected lists have to keep that order, such
 * as "inProgress" before "inProgressWithReadyToPickup".
 */
const holding = (id: number) =>
  Object.entries(lists())
    .filter(([, list]) => list.items.some(order => order.id === id))
    .map(([name]) => name);

describe('the lists', () => {
  it("load all pages, with the token in the list that has the tab's name", async () => {
    await start('several-hundred-orders');
    await dispatch(actionsOrder.getOrderList('IN_PROGRESS_WITH_READY_TO_PICKUP', 1001));
    expect(lists().inProgressWithReadyToPickup).toMatchObject({isFetching: false, cursor: null});
    let pages = 1;
    // Each page stores the token of the next one, so the cursor is read anew for every request. It
    // is null after the last page.
    while (lists().inProgress.cursor) {
      await dispatch(actionsOrder.loadMore('IN_PROGRESS_WITH_READY_TO_PICKUP', 1001, lists().inProgress.cursor));
      pages++;
    }
    const inProgress = backend.world.orders.filter(({status}) => ['IN_PROGRESS', 'READY_TO_PICK_UP'].includes(status));
    expect(lists().inProgressWithReadyToPickup.items.map(({id}) => id)).toEqual(inProgress.map(({id}) => id));
    expect(calls('getOrderList')).toHaveLength(pages);
    // Without a token there is no further page, so this must not send a request.
    await dispatch(actionsOrder.loadMore('IN_PROGRESS_WITH_READY_TO_PICKUP', 1001, null));
    expect(calls('getOrderList')).toHaveLength(pages);

    // A reload keeps the length of the list.
    await dispatch(actionsOrder.getOrderList('IN_PROGRESS_WITH_READY_TO_PICKUP', 1001, 30));
    // The list grows by 20 orders a page, so a wanted length of 30 is rounded up to two whole
    // pages, 40 orders.
    expect(lists().inProgressWithReadyToPickup.items).toHaveLength(40);
    // The token is the id of the last order loaded: the 40th, at index 39.
    expect(lists().inProgress.cursor).toBe(String(inProgress[39]?.id));
  });

  it("load all pages of a cloud kitchen, even if the app's mode is another one", async () => {
    await start('two-modes', 'chain@example.com');
    dispatch(actionsChain.updateBusinessType('FOOD'));
    // Too many for one page, so the later pages have to ask for the cloud kitchen too, although
    // the mode is "FOOD".
    const ids = Array.from({length: 45}, () => customerOrders(backend.world, {businessId: 4001}).id);
    await dispatch(actionsOrder.getOrderList('CREATED', 4001));
    while (lists().created.cursor) await dispatch(actionsOrder.loadMore('CREATED', 4001, lists().created.cursor));
    expect(lists().created.items.map(({id}) => id)).toEqual(ids);
  });

  it('only request what the tab shows', async () => {
    await dispatch(actionsOrder.getOrderList('FINISH', 1001));
    await dispatch(actionsOrder.getOrderList('DELIVER_TO_CUSTOMER'));
    await dispatch(actionsOrder.loadMore('CREATED', -1, '1'));
    // Neither a missing shop id nor -1 is sent as businessId. How many days are requested depends
    // on the tab, and "CREATED" sends no such limit.
    expect(inputs('getOrderList')).toEqual([
      {isCloudKitchen: false, orderState: 'FINISH', daysAgo: 1, businessId: 1001},
      {isCloudKitchen: false, orderState: 'DELIVER_TO_CUSTOMER', daysAgo: 7},
      {isCloudKitchen: false, orderState: 'CREATED', pageToken: '1'},
    ]);
  });

  it('drop stale responses for a branch that staff have left', async () => {
    await start('chain', 'chain@example.com');
    await dispatch(actionsOrder.getOrderList('CREATED', 2001));
    // The request starts now, but only ends when the returned function is called. So a list and a
    // page of shop 2001 both come in after the change to shop 2002.
    const list = await sendDelayed(backend, 'getOrderList', () => dispatch(actionsOrder.getOrderList('CREATED', 2001)));
    const page = await sendDelayed(backend, 'getOrderList', () =>
      dispatch(actionsOrder.loadMore('CREATED', 2001, '1')),
    );
    dispatch(eventOrders.setCursor({status: 'CREATED', cursor: '1'}));
    const loaded = dispatch(actionsOrder.getOrderList('CREATED', 2002));
    // Checked before the new list is there: a token of the old branch must not be used to load
    // more orders of the new one.
    expect(lists().created.cursor).toBeNull();
    await loaded;
    // The late call still gives its own caller the order it has loaded. Only the store ignores it.
    await expect(list()).resolves.toHaveLength(1);
    await page();
    expect(lists().created.items.map(({business}) => business?.id)).toEqual([2002]);
  });

  it('never show orders of another mode or branch, even if responses are late or fail', async () => {
    await start('two-modes', 'chain@example.com');
    const [first, second, kitchen] = [2001, 2002, 4001].map(
      businessId => customerOrders(backend.world, {businessId}).id,
    );
    const shown = () => lists().created.items.map(({id}) => id);
    const open = (type: BusinessMode) => dispatch(actionsChain.updateBusinessType(type));
    // A failed load is part of this test, so `execPromise` keeps it from throwing here.
    const load = (businessId?: number) => execPromise(dispatch(actionsOrder.getOrderList('CREATED', businessId)));

    open('FOOD');
    const late = await sendDelayed(backend, 'getOrderList', () => load());
    open('CLOUD_KITCHEN');
    await load();
    await late();
    expect(shown()).toEqual([kitchen]);

    open('FOOD');
    await load();
    expect(shown()).toEqual([first, second]);
    backend.fail({operation: 'getOrderList', status: 503});
    await load(2002);
    // The load has failed, yet the order of shop 2001 is gone, while the one already known of shop
    // 2002 stays.
    expect(shown()).toEqual([second]);
  });

  it('drop a response if a later load was faster', async () => {
    const load = () => dispatch(actionsOrder.getOrderList('CREATED', 1001));
    const early = await sendDelayed(backend, 'getOrderList', load);
    const accepted = orderIn('CREATED');
    accepted.status = 'IN_PROGRESS';
    await load();
    // The first response still has this status.
    accepted.status = 'CREATED';
    await early();
    // Only the "CREATED" list was loaded, and the later load no longer had the order in it. The
    // early response must not bring it back.
    expect(holding(accepted.id)).toEqual([]);
  });

  it('have no gap if a page comes after the list was loaded again', async () => {
    await start('several-hundred-orders');
    const state = 'IN_PROGRESS_WITH_READY_TO_PICKUP';
    const loadMore = () => dispatch(actionsOrder.loadMore(state, 1001, lists().inProgress.cursor));
    await dispatch(actionsOrder.getOrderList(state, 1001));
    await loadMore();
    const third = await sendDelayed(backend, 'getOrderList', loadMore);
    await dispatch(actionsOrder.getOrderList(state, 1001));
    // This page follows the 40th order, but the list now ends at the 20th again. Appending it
    // would leave out orders 21 to 40, so it is dropped.
    await third();
    expect(lists().inProgressWithReadyToPickup.items).toHaveLength(20);
    await loadMore();
    expect(lists().inProgressWithReadyToPickup.items).toHaveLength(40);
  });

  it('keep their orders if a load fails', async () => {
    await dispatch(actionsOrder.getOrderList('CREATED', 1001));
    const before = lists().created.items;
    backend.fail({operation: 'getOrderList', status: 503});
    await expect(dispatch(actionsOrder.getOrderList('CREATED', 1001))).rejects.toThrow('503');
    // The caller gets the error, but the list keeps its orders and no longer counts as loading.
    expect(lists().created).toMatchObject({items: before, isFetching: false});
  });

  it('show the popup about cancelled orders once', async () => {
    await expect(dispatch(actionsOrder.updateCountWithId(1001))).resolves.toMatchObject({CREATED: 2});
    expect(getState().popup.list).toEqual(['cancelOrder']);
    dispatch({type: 'popup/resetPopup'});
    const counts = await dispatch(actionsOrder.updateCount());
    // Makes sure that there still are cancelled orders. Otherwise the missing popup below would
    // prove nothing.
    expect(counts?.CANCELED).toBeGreaterThan(0);
    expect(lists().canceled).toMatchObject({countAll: counts?.CANCELED, count: counts?.CANCELED});
    expect(getState().popup.list).toEqual([]);
  });

  it('are updated with one small request when an order becomes ready', async () => {
    await dispatch(actionsOrder.getOrderList('IN_PROGRESS_WITH_READY_TO_PICKUP', 1001));
    const {id} = orderIn('IN_PROGRESS');
    const others = lists().inProgressWithReadyToPickup.items.filter(order => order.id !== id);
    Object.assign(orderIn('IN_PROGRESS'), {status: 'READY_TO_PICK_UP', readyTime: 5});
    backend.requests.length = 0;

    // Ids may come as text or as numbers. The second call finds the order ready in the list
    // already, so it sends no request.
    await dispatch(actionsOrder.syncOrders(String(id), 'READY_TO_PICK_UP', '1001'));
    await dispatch(actionsOrder.syncOrders(id, 'READY_TO_PICK_UP', 1001));
    const {items} = lists().inProgressWithReadyToPickup;
    expect(items.find(order => order.id === id)).toMatchObject({
      orderStatus: 'READY_TO_PICK_UP',
      orderReadyToPickUpTime: 5,
      customerType: 'DELIVERY',
    });
    // `toContain` compares by identity: the other orders have to stay the same objects, not equal
    // copies.
    for (const order of others) expect(items).toContain(order);
    expect(calls('getReadyToPickupOnlineOrderDetailById')).toHaveLength(1);
    // There was one kind of request only, so neither the list nor the whole order was loaded
    // again.
    expect(new Set(backend.requests.map(({operation}) => operation)).size).toBe(1);
  });
});

describe('a status change', () => {
  // Each row has the new status, the status before, the customer type, the mutation without its
  // version, and the lists that hold the order afterwards. A cancelled order is in none of them.
  const changes: [string, OrderStatus, string, string, string[]][] = [
    ['IN_PROGRESS', 'CREATED', 'DELIVERY', 'orderStatusMarkInProgress', ['inProgress', 'inProgressWithReadyToPickup']],
    ['READY_TO_PICK_UP', 'IN_PROGRESS', 'DELIVERY', 'orderStatusMarkReadyToPickUp', ['inProgressWithReadyToPickup']],
    ['FINISH', 'READY_TO_PICK_UP', 'PICKUP', 'orderStatusMarkFinish', ['finish']],
    ['CANCELED_OWNER', 'IN_PROGRESS', 'DELIVERY', 'orderStatusMarkCanceledOwner', []],
  ];
  // Runs the four rows with both versions, eight cases in all. The version is also the end of the
  // mutation's name: "orderStatusMarkFinish" becomes "orderStatusMarkFinishV2".
  it.each([...changes.map(change => ['', ...change] as const), ...changes.map(change => ['V2', ...change] as const)])(
    'with the mutation version "%s" to %s moves the order to its new lists',
    async (generation, status, before, customerType, mutation, expected) => {
      if (generation) flagsOn.add('async-order-update');
      const {id} = orderIn(before, customerType);
      await dispatch(actionsOrder.getOrderList('CREATED', 1001));
      await expect(dispatch(actionsOrder.updateStatus(id, {status}))).resolves.toMatchObject({id, orderStatus: status});
      // The lists may still change after the promise has resolved, so this waits. The names are
      // joined since two arrays are never equal with `===`.
      await until(() => holding(id).join() === expected.join());
      expect(calls(mutation + generation)).toHaveLength(1);
    },
  );

  it('to accepted shows in the lists before the order is loaded again', async () => {
    const {id} = orderIn('CREATED');
    await dispatch(actionsOrder.getOrderList('CREATED', 1001));
    // Holds back the order's details until `answer` is called. What the lists show before that can
    // only come from the change itself.
    const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
    await dispatch(actionsOrder.updateStatus(id, {status: 'IN_PROGRESS'}));
    expect(holding(id)).toEqual(['inProgress', 'inProgressWithReadyToPickup']);
    answer();
  });

  it('that the server will only apply later shows a message, and nothing else', async () => {
    flagsOn.add('async-order-update');
    backend.world.isSlow = true;
    const {id} = orderIn('CREATED');
    // Null instead of an order means that the server has taken the change but not applied it yet.
    // Loading the order now would only bring its old state, so no load may follow.
    await expect(dispatch(actionsOrder.updateStatus(id, {status: 'CK_IN_PROGRESS'}))).resolves.toBeNull();
    expect(getState().asyncOrder.bottomSheetType).toBe('inProgress');
    expect(calls('getOnlineOrderDetailById')).toHaveLength(0);
  });

  it('accepts what a table has added', async () => {
    const {id} = orderIn('PENDING_ADD', 'DINE_IN');
    // "PENDING_ADD" is what staff accept here, not the status that the order gets: it ends up in
    // progress.
    await expect(dispatch(actionsOrder.updateStatus(id, {status: 'PENDING_ADD'}))).resolves.toBeUndefined();
    await until(() => holding(id).includes('inProgress'));
  });

  it.each([
    ['IN_PROGRESS', 'fulfilled', undefined],
    ['CANCELED_CUSTOMER', 'rejected', 'canceled'],
  ] as const)(
    'of an addition without a response depends on the newest state of the order: %s, %s',
    async (status, outcome, told) => {
      const order = orderIn('PENDING_ADD', 'DINE_IN');
      // Lets the app know the order while the addition is still pending. The next line then
      // changes it in the backend only, as a colleague or the customer would.
      await dispatch(
        actionsOrderDetail.getOnlineOrderDetailById({orderId: order.id, businessId: 1001, replaceCurrentState: true}),
      );
      order.status = status;
      // One row expects success and the other a failure, so the outcome is compared as a value.
      const [result] = await Promise.allSettled([
        dispatch(actionsOrder.updateStatus(order.id, {status: 'PENDING_ADD'})),
      ]);
      // Undefined if the order was accepted after all, since staff then need no message. Otherwise
      // the text names the order: a code that ends in 1234 at table A1 gives "ID1234 (A1)".
      const text = told && t(`order.overtaken.${told}`, {value: `ID${order.code.slice(-4)} (${order.tableLabel})`});
      expect([result?.status, getState().toast.text, getState().errorPopup.apiError]).toEqual([
        outcome,
        text,
        undefined,
      ]);
    },
  );

  it('without a mutation goes over REST', async () => {
    const {id} = orderIn('IN_PROGRESS', 'SELF_DELIVERY');
    await dispatch(actionsOrder.updateStatus(id, {status: 'DELIVERING'}));
    expect(holding(id)).toEqual(['delivering', 'deliverToCustomer']);
    // This is the only request so far, so the lists were updated without loading the order again.
    expect(backend.requests.map(({path}) => path)).toEqual([`bff-proxy/orders/${id}/status`]);
  });

  it("to cancelled succeeds even if the business can't be loaded after it", async () => {
    const {id} = orderIn('IN_PROGRESS');
    // The shop is loaded again after a cancellation. The order is cancelled by then, so this
    // failure must not make the change look failed.
    backend.fail({operation: 'getBusiness', status: 503});
    const request = {status: 'CANCELED_OWNER', rejectReason: 'OUT_OF_STOCK'};
    await expect(dispatch(actionsOrder.updateStatus(id, request))).resolves.toMatchObject({id});
    expect(inputs('orderStatusMarkCanceledOwner')).toEqual([{id, rejectReason: 'OUT_OF_STOCK', rejectDescription: ''}]);
  });

  it('to cancelled succeeds even if the business never loads', async () => {
    const {id} = orderIn('IN_PROGRESS');
    const answer = backend.hold({operation: 'getBusiness'});
    // Has to come before the change, so that the limit on waiting for the shop runs on the stopped
    // clock.
    stopTimers();
    const cancelled = dispatch(actionsOrder.updateStatus(id, {status: 'CANCELED_OWNER'}));
    // The clock may only move on once the shop has been requested. Earlier, the wait that it
    // should end might not have begun.
    await until(() => calls('getBusiness').length === 1);
    jest.advanceTimersByTime(5000);
    jest.useRealTimers();
    await expect(cancelled).resolves.toMatchObject({id});
    answer();
  });
});

describe("an order that can't be marked ready", () => {
  // Gives the order's page its shop. The app takes the business id from there when it has to load
  // an order that can't be marked.
  const openDetail = () => {
    const restaurant = getState().restaurant.value;
    dispatch(eventOrderDetailPage.setOrderDetailPage({restaurant}));
  };
  const alert = () => getState().customAlert;

  it('can be marked again after a lost connection', async () => {
    openDetail();
    dispatch({type: 'popup/resetPopup'});
    const {id} = orderIn('IN_PROGRESS');
    backend.fail({operation: 'orderStatusMarkReadyToPickUp', drop: true});
    await expect(dispatch(actionsOrder.updateStatus(id, {status: 'READY_TO_PICK_UP'}))).rejects.toMatchObject({
      isUnanswered: true,
    });
    expect(alert()).toMatchObject({buttons: [{text: t('common.cancel')}, {}]});
    const answer = backend.hold({operation: 'orderStatusMarkReadyToPickUp'});
    // The second button tries again. Nothing here awaits that change, so the test watches the
    // requests and, at the end, the backend's order.
    alert().buttons?.[1]?.onPress?.();
    await until(() => calls('orderStatusMarkReadyToPickUp').length === 2);
    const again = dispatch(actionsOrderDetailPage.updateOrderStatusById(id, 'READY_TO_PICK_UP'));
    answer();
    // A further press while the first change is held ends without an error to show, and sends no
    // third request.
    await expect(again).rejects.toBeUndefined();
    expect(calls('orderStatusMarkReadyToPickUp')).toHaveLength(2);
    await until(() => backend.world.orders.some(order => order.id === id && order.status === 'READY_TO_PICK_UP'));
  });

  /** Marks an order as ready, but loses the response. */
  const loseAnswer = () => {
    openDetail();
    // An alert from earlier would spoil the check that staff see none.
    dispatch({type: 'customAlert/resetCustomAlert'});
    const {id} = orderIn('IN_PROGRESS');
    // The order is ready in the backend before the request is dropped, just as if the server had
    // applied the change and only its response was lost.
    readyToPickUp(backend.world, id);
    backend.fail({operation: 'orderStatusMarkReadyToPickUp', drop: true});
    return dispatch(actionsOrder.updateStatus(id, {status: 'READY_TO_PICK_UP'}));
  };

  it('counts as ready if only the response was lost', async () => {
    await expect(loseAnswer()).resolves.toMatchObject({orderStatus: 'READY_TO_PICK_UP'});
    expect(alert().title).toBeFalsy();
  });

  it('is loaded before the next try', async () => {
    // With this load lost as well, the app can't find out that the order is ready, so it has to
    // report the failure.
    backend.fail({operation: 'getOnlineOrderDetailById', drop: true});
    await expect(loseAnswer()).rejects.toMatchObject({isUnanswered: true});
    alert().buttons?.[1]?.onPress?.();
    await until(() => calls('getOnlineOrderDetailById').length === 2);
    // The second load shows that the order is ready already, so the button doesn't send the change
    // again.
    expect(calls('orderStatusMarkReadyToPickUp')).toHaveLength(1);
  });

  it.each([
    ['is there', 'DRIVER_ARRIVED'],
    ['has left with it', 'DELIVERING'],
  ] as const)('since its driver %s is loaded again, if its business is known', async (_, status) => {
    const {id} = orderIn(status);
    const change = () => dispatch(actionsOrder.updateStatus(id, {status: 'READY_TO_PICK_UP'}));
    // The page has no shop yet, so the order can't be loaded. Staff still get the alert about the
    // driver.
    await expect(change()).rejects.toThrow('cannot get businessId');
    expect(alert()).toMatchObject({message: t('order.readyToPickup.error.delivering.description')});
    expect(calls('getOnlineOrderDetailById')).toHaveLength(0);
    openDetail();
    await expect(change()).rejects.toThrow('after the driver arrived');
    // No list was loaded in this test, so the order can only have come into one by being loaded
    // itself.
    await until(() => holding(id).length > 0);
  });
});
