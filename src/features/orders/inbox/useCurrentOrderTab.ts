import {DELIVERY_FILTER_CK} from '@/features/orders/order/orderStates';
import {eventStatusOrderList} from '@/features/orders/order/state/statusOrderList';
import {attendOrders} from '@/shared/alerts/orderSounds';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import {eventStatusDeliveryFilter} from './state/statusDeliveryFilter';

/** Named by an order status. */
export function selectTab(status: string) {
  const {dispatch, getState} = getStore();
  attendOrders();
  if (getState().businessType === 'CLOUD_KITCHEN' && DELIVERY_FILTER_CK.includes(status)) {
    dispatch(eventStatusDeliveryFilter.setStatusDeliveryFilter(status));
  }
  dispatch(eventStatusOrderList.setStatusOrderList(status));
}

/** The selected tab of the order list, and how to select another. */
export const useCurrentOrderTab = () => [useAppSelector(state => state.statusOrderList.status), selectTab] as const;
