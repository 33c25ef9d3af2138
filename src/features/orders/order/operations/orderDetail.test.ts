/*
 * Checks how orders loaded from a simulated backend reach the open order's page and the order
 * lists. The tests dispatch thunks to the app's real store, then read the state they leave behind.
 * To test responses that arrive out of order, sendDelayed holds one back and gives a function that
 * releases it and resolves with the thunk's result. Tests also change the backend's order objects
 * directly, and the status an order has at the release is the one the response carries. The table
 * at the end needs neither store nor backend.
 */
import {store} from '@/app/store';
import {api} from '@/services/api/client';
import {getIsReadyToPickupAble} from '@/shared/orders/readyToPickup';
import {actionsBranch} from '@/store/operations/branch';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {eventBusinessType} from '@/store/state/businessType';
import {backend, runBackend} from '@/testing/backend';
import {flagsOn, loadShopsAt, startOverAt} from '@/testing/session';
import {sendDelayed} from '@/testing/waiting';
import {accept, type OrderStatus, readyToPickUp} from '../../../../../backend/world/orders';
import {eventOrderDetail} from '../state/orderDetail';
import {selectHasUnpaidEdit} from '../state/orderUpdatePending';
import {actionsOrder} from './order';
import {actionsOrderDetail} from './orderDetail';

const {dispatch, getState} = store;
/**
 * Reads the state anew at each call, so a check after a dispatch doesn't see an old snapshot.
 */
const detail = () => getState().orderDetail;

runBackend();
beforeEach(() => startOverAt(backend));

/**
 * Returns the backend's own order object, not a copy, so that a test can change what the next
 * response says. Throws if there is none, so that missing test data fails here and not in a later
 * check.
 */
const orderIn = (status: OrderStatus, businessId = 1001) => {
  const order = backend.world.orders.find(each => each.businessId === businessId && each.status === status);
  if (!order) throw new Error(`The backend has no ${status} order`);
  return order;
};
/**
 * Loads without claiming the page: the response reaches the page only if this order is already
 * open, or if its page still waits for a first response.
 */
const load = (orderId: number, businessId = 1001) =>
  dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId, businessId}));
/**
 * Loads as the order's page does. The order becomes the awaited one before the request is sent,
 * and the response is shown only if it is still awaited on arrival.
 */
const open = (orderId: number, businessId = 1001) =>
  dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId, businessId, replaceCurrentState: true}));
const close = () => dispatch(eventOrderDetail.resetOnlineOrderDetail());
const listed = () => Object.values(getState().orders).flatMap(({items}) => items.map(({id}) => id));

describe('the open order', () => {
  it('is the one whose page opened last, even if an earlier one loads later', async () => {
    const [early, late] = [orderIn('IN_PROGRESS').id, orderIn('CREATED').id];
    const result = await sendDelayed(backend, 'getOnlineOrderDetailById', () => open(early));
    close();
    const second = open(late);
    // No waiting is needed before this check, since the thunk marks the order as awaited before
    // its first await.
    expect(detail()).toMatchObject({isFetching: true});
    await second;
    // The early load still resolves with its order and still updates the lists. Losing the page
    // only keeps it out of the detail state, because staleness is tracked for each order
    // separately.
    await expect(result()).resolves.toMatchObject({id: early});
    expect(detail()).toMatchObject({value: {id: late}, isFetching: false});
    expect(listed()).toEqual(expect.arrayContaining([early, late]));
  });

  it("isn't stored if it loads after its page has closed", async () => {
    const result = await sendDelayed(backend, 'getOnlineOrderDetailById', () => open(orderIn('CREATED').id));
    close();
    await result();
    // toEqual ignores properties that are undefined, so this proves that no order is left,
    // whichever keys the reset keeps.
    expect(detail()).toEqual({isFetching: false});
  });

  it("isn't replaced by a late reload of the previous order", async () => {
    const [before, now] = [orderIn('IN_PROGRESS').id, orderIn('CREATED').id];
    await open(before);
    // The order is open when this reload starts, but neither open nor awaited when it ends, so its
    // response may touch neither the new order nor its spinner.
    const result = await sendDelayed(backend, 'getOnlineOrderDetailById', () => load(before));
    close();
    await open(now);
    await result();
    expect(detail().value?.id).toBe(now);
  });

  it('changes by its own reloads only', async () => {
    const order = orderIn('CREATED');
    await open(order.id);
    await load(orderIn('IN_PROGRESS').id);
    expect(detail()).toMatchObject({value: {id: order.id}, isFetching: false});
    // Raises the spinner by hand, to prove that the failing load of another order doesn't lower
    // it: the catch branch also asks whether the page is concerned.
    dispatch(eventOrderDetail.isFetching(true));
    backend.fail({operation: 'getOnlineOrderDetailById', status: 500});
    await expect(load(orderIn('IN_PROGRESS').id)).rejects.toMatchObject({statusCode: '500'});
    expect(detail().isFetching).toBe(true);
    accept(backend.world, order.id, 'สมชาย');
    await load(order.id);
    expect(detail().value?.orderStatus).toBe('IN_PROGRESS');
  });

  // In the "last" case the background reload answers while the page is still empty. The page takes
  // IN_PROGRESS from it because the order is awaited and still fetching, but the spinner stays.
  // The page's own response then comes as stale: its CREATED is dropped, and it only ends the
  // spinner.
  it.each(['first', 'last'])(
    'shows a change that came during its load, with the response to that load coming %s',
    async own => {
      const order = orderIn('CREATED');
      const ids = {orderId: order.id, businessId: 1001};
      const opened = await sendDelayed(backend, 'getOnlineOrderDetailById', () => open(order.id));
      const reloaded = await sendDelayed(backend, 'getOnlineOrderDetailById', () =>
        dispatch(actionsOrderDetail.getOnlineOrderDetailById({...ids, isInBackground: true})),
      );
      // Sets the status back before the release, since both responses are made from the same order
      // object and this one must carry the older status.
      const answerOwn = async () => {
        order.status = 'CREATED';
        await opened();
      };
      if (own === 'first') await answerOwn();
      order.status = 'IN_PROGRESS';
      await reloaded();
      expect(detail().value?.orderStatus).toBe('IN_PROGRESS');
      if (own === 'last') await answerOwn();
      expect(detail()).toMatchObject({isFetching: false, value: {orderStatus: 'IN_PROGRESS'}});
    },
  );

  it('becomes ready by its own event only', async () => {
    const {id} = orderIn('IN_PROGRESS');
    await open(id);
    readyToPickUp(backend.world, id);
    // The backend already has the order as ready, so an event that wrongly passed the checks for
    // id or status would change the page.
    await expect(
      dispatch(actionsOrderDetail.syncOrderDetail(id + 1, 'READY_TO_PICK_UP', 1001)),
    ).resolves.toBeUndefined();
    await expect(dispatch(actionsOrderDetail.syncOrderDetail(id, 'DRIVER_ARRIVED', 1001))).resolves.toBeUndefined();
    expect(detail().value?.orderStatus).toBe('IN_PROGRESS');
    // Events may carry ids as strings; syncOrderDetail converts them with Number. The fields it
    // loads are merged into the open order, so the customer must still be there.
    const synced = await dispatch(actionsOrderDetail.syncOrderDetail(String(id), 'READY_TO_PICK_UP', '1001'));
    expect(synced).toMatchObject({id, orderStatus: 'READY_TO_PICK_UP', customer: {}});
    expect(detail()).toMatchObject({value: synced, isFetching: false});
  });
});

describe('a loaded order', () => {
  it("isn't changed back by a stale response", async () => {
    const order = orderIn('CREATED');
    const result = await sendDelayed(backend, 'getOnlineOrderDetailById', () => load(order.id));
    accept(backend.world, order.id, 'สมชาย');
    await load(order.id);
    // The first response still has this status.
    order.status = 'CREATED';
    // A later load has already finished, so this one counts as stale and skips the lists.
    // Otherwise the order would return to the created list.
    await result();
    expect(getState().orders.created.items).toEqual([]);
    expect(getState().orders.inProgress.items).toMatchObject([{id: order.id}]);
  });

  it('can be of the rarest kind', async () => {
    backend.reset('rare-orders');
    const rare = backend.world.orders.filter(({businessId}) => businessId === 1001);
    // The loads run at once, but Promise.all keeps their order, so the ids can be compared one by
    // one.
    const orders = await Promise.all(rare.map(({id}) => load(id)));
    expect(orders.map(order => order?.id)).toEqual(rare.map(({id}) => id));
    expect(orders.filter(order => order?.governmentCampaign?.campaignType)).toHaveLength(7);
  });

  it('is only listed if the lists show its branch', async () => {
    await loadShopsAt(backend, 'chain@example.com');
    const [first, second] = [orderIn('READY_TO_PICK_UP', 2001).id, orderIn('READY_TO_PICK_UP', 2002).id];
    // Selects one branch. The name can be empty, since isInOrderLists compares only the id.
    dispatch(actionsBranch.update({id: 2001, name: '', publicId: ''}));
    await load(second, 2002);
    expect(listed()).toEqual([]);
    await load(first, 2001);
    expect(listed()).toEqual([first]);
    // With no single branch selected, an order is listed if its business is in the business list,
    // so 2002 now counts too.
    dispatch(actionsBranch.reset());
    await load(second, 2002);
    expect(listed()).toEqual([first, second]);
  });

  it.each<[string, boolean, () => unknown]>([
    ['a real order is not', false, () => {}],
    [
      'a test order is, after the list has loaded it',
      true,
      () => dispatch(actionsOrder.getOrderList('IN_PROGRESS_WITH_READY_TO_PICKUP', 1001)),
    ],
    [
      "a cloud kitchen's order is, since cloud kitchens have no test mode",
      true,
      () => dispatch(eventBusinessType.setBusinessType('CLOUD_KITCHEN')),
    ],
  ])('is listed in test mode: %s', async (_, isListed, begin) => {
    const order = orderIn('IN_PROGRESS');
    order.isTest = isListed;
    await dispatch(actionsUserSettings.updateUserTestingMode({testingMode: true}));
    await begin();
    // Set only after the list has loaded, so that the pending mark must come from the single load
    // below.
    order.unpaidEdit = 'WAITING';
    await load(order.id);
    const {items} = getState().orders.inProgressWithReadyToPickup;
    // An order that isn't listed gives undefined, not false, hence the fallback.
    expect(items.find(({id}) => id === order.id)?.updatePending).toBe(isListed || undefined);
    // The kitchen needs a ticket once the customer has paid, also in test mode.
    expect(selectHasUnpaidEdit(getState(), order.id)).toBe(true);
  });

  it('has the reason if the platform has cancelled it', async () => {
    const {id, reject} = orderIn('CANCELED_VENDOR');
    await open(id);
    expect(detail()).toMatchObject({
      value: {rejectReason: reject?.description},
      cancelDescription: {source: 'CS'},
    });
    close();
    // Without the reason from the platform the order must still open, with the reject reason that
    // came with the order itself.
    backend.fail({operation: 'getOrderCompensation', status: 503});
    await open(id);
    expect(detail()).toMatchObject({value: {rejectReason: 'OTHER'}, isFetching: false});
  });
});

describe('an edit', () => {
  it.each([false, true])('is saved, and the order loaded again (with the V2 mutation: %s)', async isAsync => {
    if (isAsync) flagsOn.add('async-order-update');
    const {id, entries} = orderIn('IN_PROGRESS');
    await open(id);
    // Keeps one item and gives it the quantity 7, so the edited order is easy to tell from the old
    // one.
    const items = entries.slice(0, 1).map(({itemId, name}) => ({menuItemGid: itemId, name, quantity: 7}));
    const data = {id, items, structuredOrderItems: [], additionalItems: [], promotionItems: []};
    const edit = () => dispatch(actionsOrderDetail.editOrderById({orderId: id, businessId: 1001, data}));
    await expect(edit()).resolves.toMatchObject({id});
    // The item may come back in either array, so both are joined. toMatchObject also compares
    // array lengths: exactly one item must remain.
    expect([...(detail().value?.items ?? []), ...(detail().value?.structuredOrderItems ?? [])]).toMatchObject([
      {quantity: 7},
    ]);

    // A slow backend makes the V2 mutation answer with a partial success: the thunk then resolves
    // with null and opens the sheet. The legacy mutation still returns the order.
    backend.world.isSlow = true;
    const later = await edit();
    expect([later?.id, getState().asyncOrder.bottomSheetType]).toEqual(
      isAsync ? [undefined, 'edited'] : [id, undefined],
    );
    expect(detail().isFetching).toBe(false);
  });

  it('that the server refuses at this time of day shows when edits are possible', async () => {
    const order = orderIn('IN_PROGRESS');
    order.unpaidEdit = 'WAITING';
    // The order must be open first, or onCheckCanEditOrder returns the answer without changing the
    // page.
    await open(order.id);
    await expect(dispatch(actionsOrderDetail.onCheckCanEditOrder({id: order.id}))).resolves.toMatchObject({
      editable: false,
    });
    expect(detail().canEditOrder).toMatchObject({reason: {disabledDate: expect.any(String)}});
    expect(getState().ui.orderDetailPage.visibleCannotEditOrderModal).toBe(true);
  });

  it.each([
    ['CREATED', false],
    ['IN_PROGRESS', true],
  ] as const)(
    'that the server refuses without a reason shows a notice, for an order in %s: %s',
    async (status, isTold) => {
      const {id} = orderIn(status);
      await open(id);
      // Replaces one answer with a refusal that has no reason. For a CREATED order that leads on
      // to the edit, as staff accept it together with the edit; for IN_PROGRESS it opens the
      // notice.
      jest.spyOn(api, 'getOrderEditable').mockResolvedValueOnce({editable: false});
      await dispatch(actionsOrderDetail.onCheckCanEditOrder({id, skipConfirm: true}));
      expect(getState().ui.orderDetailPage.visibleCannotEditOrderModal).toBe(isTold);
    },
  );
});

// A limit 1 ms in the past rules the order out, and one 60,000 ms ahead leaves time for the test
// to run. A ready time of 1 means already marked, while 0 counts as not marked, even in
// READY_TO_PICK_UP.
it.each([
  ['IN_PROGRESS', {}, true],
  ['DELIVERING', {}, true],
  ['DELIVERING', {orderReadyToPickUpUntilTime: Date.now() - 1}, false],
  ['DRIVER_ARRIVED', {orderReadyToPickUpUntilTime: Date.now() + 60_000}, true],
  ['IN_PROGRESS', {orderReadyToPickUpTime: 1}, false],
  ['READY_TO_PICK_UP', {orderReadyToPickUpTime: 0}, true],
  ['FINISH', {}, false],
])('an order in %s with %j can be marked ready: %s', (orderStatus, times, expected) => {
  expect(getIsReadyToPickupAble({orderStatus, ...times})).toBe(expected);
});
