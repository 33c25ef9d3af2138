import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {useAppSelector} from '@/store/hooks';
import type {ListedOrder} from '@/store/listedOrder';
import type {RootState} from '@/store/types';

import {findTab, getOrderListConfig} from './orderStates';

/** The list that a status or list state names. For a tab's status it is the one that keeps the token of the tab's next page. */
export function selectOrdersByStatus({orders}: RootState, status: string) {
  const list = getOrderListConfig(status);
  return list && orders[list.name];
}

/** The list state that the current tab loads and pages. */
export const selectTabOrderState = ({statusOrderList}: RootState) => findTab(statusOrderList.status)?.state;

/** Unused. */
export const useCurrentOrderState = () => useAppSelector(selectTabOrderState);

function shownState({statusOrderList, businessType, statusDeliveryFilter}: RootState): string {
  const {status} = statusOrderList;
  const isFiltered = status === 'DELIVERING' && businessType === BUSINESS_TYPE.CLOUD_KITCHEN;
  return isFiltered ? statusDeliveryFilter.status : (findTab(status)?.state ?? 'CREATED');
}

/** What the current tab shows, as the server sorted it. */
export const selectShownList = (state: RootState) =>
  state.orders[getOrderListConfig(shownState(state))?.name ?? 'created'];

/** The orders of the current tab, and whether they are being loaded. */
export const useOrderList = (): [orders: ListedOrder[], isFetching: boolean] => [
  useAppSelector(state => selectShownList(state).items),
  useAppSelector(state => {
    const list = selectShownList(state);
    // The new orders are shown together with those that wait for their payment.
    return list.isFetching || (list === state.orders.created && state.orders.waitingPayment.isFetching);
  }),
];
