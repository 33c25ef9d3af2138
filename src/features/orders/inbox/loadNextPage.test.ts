/*
 * Checks which list, page token and branch the requests for further pages carry. The real store
 * and loaders run against a test backend: `start` signs in, picks a branch and plants the tokens,
 * then a test sets the tab, calls a loader and compares the recorded requests. Since each token is
 * the name of the list it was stored under, a mix-up shows in the compared text.
 */
import {store} from '@/app/store';
import {eventOrders} from '@/features/orders/order/state/orders';
import {eventStatusOrderList} from '@/features/orders/order/state/statusOrderList';
import type {TGenOrderState} from '@/services/graphql/enums';
import {actionsBranch} from '@/store/operations/branch';
import {eventBusinessType} from '@/store/state/businessType';
import {backend, runBackend} from '@/testing/backend';
import {signInAt} from '@/testing/session';
import {until} from '@/testing/waiting';
import {loadNextNewOrders, loadNextPage} from './loadNextPage';
import {eventStatusDeliveryFilter} from './state/statusDeliveryFilter';

const {dispatch} = store;

runBackend();

/**
 * Sorted, so that the order in which simultaneous requests arrive doesn't matter.
 */
const getRequests = () =>
  backend.requests
    .filter(({operation, body}) => operation === 'getOrderList' && !('query' in body))
    .map(({body}) => (body.variables as {in: {orderState: string; pageToken: string; businessId?: number}}).in)
    .map(({orderState, pageToken, businessId}) => `${orderState} after ${pageToken} of ${businessId ?? 'all'}`)
    .toSorted();

/** Stores a token for the next page in each list. The token has the name of its list. */
async function start(lists: TGenOrderState[]) {
  await signInAt(backend);
  dispatch(actionsBranch.update({id: 1001, name: '', publicId: ''}));
  for (const status of lists) dispatch(eventOrders.setCursor({status, cursor: status}));
  // Drops what was recorded during the setup, so that it can't count as a request of the loader.
  backend.requests.length = 0;
}

// The last case has a filter but still expects the token of DELIVERING: only FINDING_DRIVER and
// DRIVER_MATCHED have tokens under their own names.
it.each([
  ['CREATED', '', 'CREATED after CREATED of 1001'],
  ['IN_PROGRESS', '', 'IN_PROGRESS_WITH_READY_TO_PICKUP after IN_PROGRESS of 1001'],
  ['DELIVERING', '', 'DELIVER_TO_CUSTOMER after DELIVERING of 1001'],
  ['DELIVERING', 'FINDING_DRIVER', 'FINDING_DRIVER after FINDING_DRIVER of 1001'],
  ['DELIVERING', 'DRIVER_MATCHED', 'DRIVER_MATCHED after DRIVER_MATCHED of 1001'],
  ['DELIVERING', 'DELIVER_TO_CUSTOMER', 'DELIVER_TO_CUSTOMER after DELIVERING of 1001'],
])(
  'loadNextPage loads the list of the tab %s, in a cloud kitchen with the filter "%s"',
  async (tab, filter, expected) => {
    await start(['CREATED', 'IN_PROGRESS', 'DELIVERING', 'FINDING_DRIVER', 'DRIVER_MATCHED']);
    dispatch(eventStatusOrderList.setStatusOrderList(tab));
    if (filter) {
      dispatch(eventBusinessType.setBusinessType('CLOUD_KITCHEN'));
      dispatch(eventStatusDeliveryFilter.setStatusDeliveryFilter(filter));
    }
    loadNextPage();
    await until(() => getRequests().length > 0);
    expect(getRequests()).toEqual([expected]);
  },
);

it('loadNextNewOrders loads new and unpaid orders, each with its own token', async () => {
  await start(['CREATED', 'WAITING_PAYMENT']);
  loadNextNewOrders();
  await until(() => getRequests().length === 2);
  // "all" means that the request has no `businessId`, although a branch is chosen.
  expect(getRequests()).toEqual(['CREATED after CREATED of 1001', 'WAITING_PAYMENT after WAITING_PAYMENT of all']);
});
