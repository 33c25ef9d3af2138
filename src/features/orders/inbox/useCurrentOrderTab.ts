import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {DELIVERY_FILTER_CK} from './orderStates';
import {eventStatusDeliveryFilter} from './state/statusDeliveryFilter';
import {eventStatusOrderList} from './state/statusOrderList';

/** The selected tab of the order list, named by an order status, and how to select another. */
export function useCurrentOrderTab() {
  const dispatch = useAppDispatch();
  const tab = useAppSelector(state => state.statusOrderList.status);
  const isCloudKitchen = useAppSelector(state => state.businessType === 'CLOUD_KITCHEN');

  const selectTab = (status: string) => {
    if (isCloudKitchen && DELIVERY_FILTER_CK.includes(status)) {
      dispatch(eventStatusDeliveryFilter.setStatusDeliveryFilter(status));
    }
    dispatch(eventStatusOrderList.setStatusOrderList(status));
  };
  return [tab, selectTab] as const;
}
