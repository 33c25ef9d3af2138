import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  GetNotReadyToPickUpOrdersQueryVariables,
  GetOrdersByIdsQuery,
  MetricRequest,
} from '@/services/graphql/types.generated';
import {requireUserId} from '@/store/requireUserId';
import type {ResponsePart} from '@/store/responsePart';
import {required} from '@/store/serverAnswer';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventNotReadyToPickUpOrders} from '../state/notReadyToPickUpOrders';

type Entries = ResponsePart<GetOrdersByIdsQuery, ['my', 'ordersByIds', 'data']>;

async function getNotReadyToPickUpOrderIds(variables: GetNotReadyToPickUpOrdersQueryVariables): Promise<number[]> {
  const {my} = await getGraphqlSdk().getNotReadyToPickUpOrders(variables);
  return my?.merchantPerformance?.notReadyToPickUpOrders?.foodOrderIds ?? [];
}

function requireShop(state: RootState) {
  const userId = requireUserId(state, 'user id not found');
  const businessId = state.restaurant.value?.id;
  if (!businessId) throw new Error('business id not found');
  return {userId, businessId};
}

/** Number of the newest list. Responses for older lists are stale. */
let newestList = 0;

/** Sends a request for the newest list. Throws if a newer list has begun before the response. */
const requestForList =
  <Response>(send: () => Promise<Response>): AppThunk<Promise<Response>> =>
  async dispatch => {
    const ownList = newestList;
    const response = await whileFetching(dispatch, eventNotReadyToPickUpOrders.isFetching, send);
    if (ownList !== newestList) throw new Error('Another list is wanted by now');
    return response;
  };

const getPage =
  (ids: number[], pageToken: string): AppThunk<Promise<{orders: Entries; nextPage: string}>> =>
  async (dispatch, getState) => {
    const {userId, businessId} = requireShop(getState());
    const {my} = await dispatch(
      requestForList(() => getGraphqlSdk().getOrdersByIds({userId, in: {businessId, ids, pageToken}})),
    );
    const {data, nextPage} = required(my?.ordersByIds);
    return {orders: data.filter(Boolean), nextPage: nextPage ?? ''};
  };

/** For the list of orders that staff haven't marked as ready. The list covers one period. */
export const actionsNotReadyToPickUpOrders = {
  reset: (): AppThunk => dispatch => {
    newestList++;
    dispatch(eventNotReadyToPickUpOrders.reset());
  },

  /** Begins a new list, and loads the ids of its orders. */
  getOrderIds:
    (request: MetricRequest): AppThunk<Promise<number[]>> =>
    async (dispatch, getState) => {
      const {userId, businessId} = requireShop(getState());
      newestList++;
      const variables = {userId, businessId: String(businessId), request};
      const ids = await dispatch(requestForList(() => getNotReadyToPickUpOrderIds(variables)));
      dispatch(eventNotReadyToPickUpOrders.setOrderIds(ids));
      return ids;
    },

  /** Loads the first page of the newest list. `ids`: the result of `getOrderIds`. */
  getOrders:
    (ids: number[]): AppThunk<Promise<Entries>> =>
    async dispatch => {
      const page = await dispatch(getPage(ids, ''));
      dispatch(eventNotReadyToPickUpOrders.setOrders(page));
      return page.orders;
    },

  loadMoreOrders: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const {value} = getState().notReadyToPickUpOrders;
    if (!value.nextPage) return;
    const page = await dispatch(getPage(value.orderIds, value.nextPage));
    // Drop the page if the list was reloaded meanwhile, or has this page already.
    if (getState().notReadyToPickUpOrders.value === value) dispatch(eventNotReadyToPickUpOrders.appendOrders(page));
  },
};
