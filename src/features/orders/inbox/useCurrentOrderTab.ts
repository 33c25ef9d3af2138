import {createContext, use} from 'react';

import {DELIVERY_FILTER_CK} from '@/features/orders/order/orderStates';
import {eventStatusOrderList} from '@/features/orders/order/state/statusOrderList';
import {acknowledgeRingingOrders} from '@/shared/alerts/orderSounds';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import {eventStatusDeliveryFilter} from './state/statusDeliveryFilter';

/** Opens a tab of the order list, which is named by an order status. */
export function selectTab(status: string) {
  const {dispatch, getState} = getStore();
  // The press shows that staff are at the device.
  acknowledgeRingingOrders();
  if (getState().businessType === 'CLOUD_KITCHEN' && DELIVERY_FILTER_CK.includes(status)) {
    dispatch(eventStatusDeliveryFilter.setStatusDeliveryFilter(status));
  }
  dispatch(eventStatusOrderList.setStatusOrderList(status));
}

/** The tab to which a row's order belongs. For rows outside the order list, such as those of the search. */
export const RowTabContext = createContext<string | undefined>(undefined);

/** Returns the tab of the row, or else the selected tab of the order list, and a function that selects another tab. */
export function useCurrentOrderTab() {
  const rowTab = use(RowTabContext);
  const selectedTab = useAppSelector(state => state.statusOrderList.status);
  return [rowTab ?? selectedTab, selectTab] as const;
}
