import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {selectOrdersByStatus, selectTabOrderState} from '@/features/orders/order/useOrderList';
import type {TGenOrderState} from '@/services/graphql/enums';
import {getStore} from '@/store/current';
import {ALL_BRANCHES} from '@/store/state/branch';

/** Asks for nothing when the list that keeps the token has none. */
function loadMore(orderState: TGenOrderState, businessId: number, listWithToken: string = orderState) {
  const {dispatch, getState} = getStore();
  const token = selectOrdersByStatus(getState(), listWithToken)?.cursor;
  return dispatch(actionsOrder.loadMore(orderState, businessId, token));
}

/** Of the list that the current tab shows. */
export async function loadNextPage(): Promise<unknown> {
  const state = getStore().getState();
  const {status: tab} = state.statusOrderList;
  const {status: filter} = state.statusDeliveryFilter;
  const hasFilter = state.businessType === BUSINESS_TYPE.CLOUD_KITCHEN && tab === 'DELIVERING';
  if (hasFilter && (filter === 'FINDING_DRIVER' || filter === 'DRIVER_MATCHED')) {
    return loadMore(filter, state.branch.id);
  }
  const orderState = selectTabOrderState(state);
  return orderState && loadMore(orderState, state.branch.id, tab);
}

/** Of the new orders, and of those that wait for their payment: these are always of all branches. */
export const loadNextNewOrders = () =>
  Promise.all([loadMore('CREATED', getStore().getState().branch.id), loadMore('WAITING_PAYMENT', ALL_BRANCHES)]);
