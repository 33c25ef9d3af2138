import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {selectOrdersByStatus, selectTabListState} from '@/features/orders/order/useOrderList';
import type {TGenOrderState} from '@/services/graphql/enums';
import {getStore} from '@/store/current';
import {ALL_BRANCHES} from '@/store/state/branch';

/** Loads the next page of a list, if there is one. `tokenName`: the name under which the store has the page token. */
function loadMore(list: TGenOrderState, businessId: number, tokenName: string = list) {
  const {dispatch, getState} = getStore();
  const token = selectOrdersByStatus(getState(), tokenName)?.cursor;
  return dispatch(actionsOrder.loadMore(list, businessId, token));
}

/** Loads the next page of the list on the current tab. */
export async function loadNextPage(): Promise<unknown> {
  const state = getStore().getState();
  const {status: tab} = state.statusOrderList;
  const {status: filter} = state.statusDeliveryFilter;
  const isFiltered = state.businessType === BUSINESS_TYPE.CLOUD_KITCHEN && tab === 'DELIVERING';
  if (isFiltered && (filter === 'FINDING_DRIVER' || filter === 'DRIVER_MATCHED')) {
    return loadMore(filter, state.branch.id);
  }
  const tabList = selectTabListState(state);
  // The token of a tab's list is stored under the name of the tab.
  return tabList && loadMore(tabList, state.branch.id, tab);
}

/** Loads the next page of the new orders, and of the unpaid orders, which are always from all branches. */
export const loadNextNewOrders = () =>
  Promise.all([loadMore('CREATED', getStore().getState().branch.id), loadMore('WAITING_PAYMENT', ALL_BRANCHES)]);
