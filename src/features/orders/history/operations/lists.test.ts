/*
 * Runs the loading actions for complaints, for a single complaint and for support orders on the
 * app's store and a test backend. The tests check what ends up in the store and what was sent.
 * Several of them hold a response back with `sendDelayed`, do something newer and then let the old
 * response arrive, to show that it changes nothing.
 */
import {store} from '@/app/store';
import {selectAppealableComplaintCount, selectComplains} from '@/features/orders/order/complainSelectors';
import {backend, runBackend} from '@/testing/backend';
import {flagsOn, startOverAt} from '@/testing/session';
import {sendDelayed} from '@/testing/waiting';
import {complain} from '../../../../../backend/world/complaints';
import {customerOrders} from '../../../../../backend/world/orders';
import type {CSOrderStatus} from '../supportOrders';
import {actionsAppealDetail} from './appealDetail';
import {actionsAppeals} from './appeals';
import {actionsContactCSOrders} from './contactCSOrders';

const {dispatch, getState} = store;
/**
 * Searches from the end, because an operation may have been sent several times in a test. If it
 * was never sent, reading `variables` from the result throws and the test fails.
 */
const getLastRequest = (operation: string) =>
  backend.requests.findLast(request => request.operation === operation)?.body as {variables: {in: object}};

runBackend();
beforeEach(() => startOverAt(backend, {situation: 'cancel-and-complain'}));

it('the complaints load page by page, and stay after a failed reload', async () => {
  const complaints = () => selectComplains(getState(), 'P1001');
  // Without a loaded list there is no page token, so this call returns before it sends anything.
  await dispatch(actionsAppeals.loadMoreComplains('P1001'));
  // Adds enough complaints for a second page: together with those of the situation there are 27,
  // so the pages have 20 and 7.
  for (let count = 0; count < 20; count++) {
    const {id} = customerOrders(backend.world, {businessId: 1001});
    complain(backend.world, id, {guilt: 'Cold'}, ['DEDUCT_REVENUE', 'APPEALABLE']);
  }
  await dispatch(actionsAppeals.getComplains('P1001', true));
  // The flag is still off here, so `refresh` must be missing from the input although the call
  // passes true.
  expect(getLastRequest('getComplains').variables.in).toEqual({publicId: 'P1001', page: {size: 20}});
  expect(complaints()).toHaveLength(20);

  // The end of the list may request the same page twice.
  flagsOn.add('complains-optimize');
  // Both calls send the token "after-20". The first response replaces it with an empty one, so the
  // second no longer matches and is dropped; otherwise the list would have 34 entries.
  await Promise.all([1, 2].map(() => dispatch(actionsAppeals.loadMoreComplains('P1001'))));
  expect(getLastRequest('getComplains').variables.in).toMatchObject({page: {token: 'after-20'}, refresh: false});
  expect(complaints()).toHaveLength(27);
  expect(getState().appeals).toMatchObject({isFetching: false, lists: {P1001: {pageToken: ''}}});
  expect(selectAppealableComplaintCount(getState(), 'P1001')).toBe(21);

  backend.fail({operation: 'getComplains', message: '500 No'});
  await expect(dispatch(actionsAppeals.getComplains('P1001', true))).rejects.toThrow('500 No');
  // The failed reload must leave the 27 complaints in place and still end the loading state.
  expect([complaints().length, getState().appeals.isFetching]).toEqual([27, false]);
});

it('only the complaint that was opened last is shown', async () => {
  await dispatch(actionsAppeals.getComplains('P1001', true));
  const [first, second] = selectComplains(getState(), 'P1001').map(({roamlyOrderId}) => roamlyOrderId);
  const load = (id = '') => dispatch(actionsAppealDetail.getComplainDetail(id));
  const finishStaleLoad = await sendDelayed(backend, 'getComplainDetail', () => load(first));
  await load(second);
  await finishStaleLoad();
  expect(getState().appealDetail.complainDetail?.roamlyOrderId).toBe(second);

  // Leaving the page counts as newer too: the reset clears the remembered id, so the late response
  // matches no order.
  const finishClosedLoad = await sendDelayed(backend, 'getComplainDetail', () => load(first));
  dispatch(actionsAppealDetail.resetComplainDetail());
  await finishClosedLoad();
  expect(getState().appealDetail.complainDetail).toBeUndefined();
});

it('the orders for support are filtered by their status group, and stale responses are dropped', async () => {
  const dateRange = {startDate: new Date(), endDate: new Date()};
  const load = (orderStatuses: CSOrderStatus[], topic: 'ABOUT_ORDER' | 'CANCEL_ORDER' = 'ABOUT_ORDER') =>
    dispatch(actionsContactCSOrders.getOrders({orderStatuses, dateRange, topic}));
  const statuses = () => [...new Set(getState().contactCSOrders.value.orders.map(item => item.foodOrder?.orderStatus))];

  // An empty choice of status groups asks for all twelve statuses.
  await load([]);
  expect(getLastRequest('getOrdersForSupport').variables.in).toMatchObject({
    orderStatuses:
      'CREATED PENDING_ADD IN_PROGRESS DRIVER_CONFIRMED DRIVER_ARRIVED READY_TO_PICK_UP DELIVERING CANCELED_OWNER CANCELED_TIMEOUT CANCELED_VENDOR CANCELED_CUSTOMER FINISH'.split(
        ' ',
      ),
    startDate: new Date().setHours(0, 0, 0, 0),
    endDate: new Date().setHours(23, 59, 59, 999),
    pageToken: '',
  });
  const finishStaleLoad = await sendDelayed(backend, 'getOrdersForSupport', () => load(['Completed']));
  // The topic narrows the group: for a cancellation, "Ongoing" leaves out DELIVERING.
  await load(['Ongoing'], 'CANCEL_ORDER');
  await finishStaleLoad();
  expect(getLastRequest('getOrdersForSupport').variables.in).toMatchObject({
    orderStatuses: 'CREATED PENDING_ADD IN_PROGRESS DRIVER_CONFIRMED DRIVER_ARRIVED READY_TO_PICK_UP'.split(' '),
  });
  expect(statuses().sort()).toEqual(['CREATED', 'IN_PROGRESS']);

  const finishLeftLoad = await sendDelayed(backend, 'getOrdersForSupport', () => load([]));
  dispatch(actionsContactCSOrders.reset());
  await finishLeftLoad();
  // The stale response doesn't touch the loading flag, so it is the reset that has to clear it.
  expect(getState().contactCSOrders).toMatchObject({value: {orders: [], nextPage: ''}, isFetching: false});
});
