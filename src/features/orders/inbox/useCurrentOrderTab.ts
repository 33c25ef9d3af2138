import {createContext, use} from 'react';

import {DELIVERY_FILTER_CK} from '@/features/orders/order/orderStates';
import {eventStatusOrderList} from '@/features/orders/order/state/statusOrderList';
import {acknowledgeRingingOrders} from '@/shared/alerts/orderSounds';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import {eventStatusDeliveryFilter} from './state/statusDeliveryFilter';

/** Named by an order status. */
export function selectTab(status: string) {
  const {dispatch, getState} = getStore();
  acknowledgeRingingOrders();
  if (getState().businessType === 'CLOUD_KITCHEN' && DELIVERY_FILTER_CK.includes(status)) {
    dispatch(eventStatusDeliveryFilter.setStatusDeliveryFilter(status));
  }
  dispatch(eventStatusOrderList.setStatusOrderList(status));
}

/** Around a row that stands in no tab, as what a search finds: the tab that its order belongs to. */
export const OrderTab = createContext<string | undefined>(undefined);

/** The selected tab of the order list, and how to select another. */
export function useCurrentOrderTab() {
  const rowTab = use(OrderTab);
  const selectedTab = useAppSelector(state => state.statusOrderList.status);
  return [rowTab ?? selectedTab, selectTab] as const;
}
