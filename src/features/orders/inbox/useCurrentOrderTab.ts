import {DELIVERY_FILTER_CK} from '@/features/orders/order/orderStates';
import {eventStatusOrderList} from '@/features/orders/order/state/statusOrderList';
import {attendOrders} from '@/shared/alerts/orderSounds';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {eventStatusDeliveryFilter} from './state/statusDeliveryFilter';

/** The selected tab of the order list, named by an order status, and how to select another. */
export function useCurrentOrderTab() {
  const dispatch = useAppDispatch();
  const tab = useAppSelector(state => state.statusOrderList.status);
  const isCloudKitchen = useAppSelector(state => state.businessType === 'CLOUD_KITCHEN');

  const selectTab = (status: string) => {
    attendOrders();
    if (isCloudKitchen && DELIVERY_FILTER_CK.includes(status)) {
      dispatch(eventStatusDeliveryFilter.setStatusDeliveryFilter(status));
    }
    dispatch(eventStatusOrderList.setStatusOrderList(status));
  };
  return [tab, selectTab] as const;
}
