import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {useAppSelector} from '@/store/hooks';
import type {ListedOrder} from '@/store/listedOrder';
import type {RootState} from '@/store/types';

import {findTab, getOrderListConfig} from './orderStates';

/**
 * Returns the list with this list state. With a tab's status instead, returns the list that keeps the token of the
 * tab's next page. The tab may show another list.
 */
export function selectOrdersByStatus({orders}: RootState, status: string) {
  const list = getOrderListConfig(status);
  return list && orders[list.name];
}

/** Returns the list state that the current tab loads. */
export const selectTabListState = ({statusOrderList}: RootState) => findTab(statusOrderList.status)?.state;

/** Unused. */
export const useCurrentOrderState = () => useAppSelector(selectTabListState);

function selectShownListState({statusOrderList, businessType, statusDeliveryFilter}: RootState): string {
  const {status: tab} = statusOrderList;
  const isFiltered = tab === 'DELIVERING' && businessType === BUSINESS_TYPE.CLOUD_KITCHEN;
  return isFiltered ? statusDeliveryFilter.status : (findTab(tab)?.state ?? 'CREATED');
}

/** Returns the list on the current tab. */
export const selectShownList = (state: RootState) =>
  state.orders[getOrderListConfig(selectShownListState(state))?.name ?? 'created'];

/** For the current tab. */
export const useOrderList = (): [orders: ListedOrder[], isFetching: boolean] => [
  useAppSelector(state => selectShownList(state).items),
  useAppSelector(state => {
    const list = selectShownList(state);
    // The tab of the new orders also shows the orders that wait for their payment.
    return list.isFetching || (list === state.orders.created && state.orders.waitingPayment.isFetching);
  }),
];
