import {ORDER_STATUS} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {useReadyToPickupConfirmationPopupEnabled} from '@/config/flags';
import {useReadyToPickupOrder} from '@/features/orders/order/components/ReadyToPickupOrderProvider';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import {
  trackConfirmReadyToPickupButton,
  trackImpressOrderDetail,
  trackNotReadyToPickupButton,
} from '@/features/orders/order/orderTracking';
import {useAppDispatch} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {useOpenOrder} from '../../../useOpenOrder';

/** Returns a function that changes the status of the open order. `updateOrderStatus` shows failures itself. */
export function useChangeStatus() {
  const dispatch = useAppDispatch();
  return (status: string) => fireAndForget(dispatch(actionsOrderDetailPage.updateOrderStatus(status)));
}

/** Returns a function that marks the order as ready, which tells the rider. It may ask staff to confirm first. */
export function useMarkReady() {
  const order = useOpenOrder();
  const uiMode = useRestaurant()?.businessInformation?.uiMode;
  const isConfirmationEnabled = useReadyToPickupConfirmationPopupEnabled();
  const {markOrderAsReadyToPickup} = useReadyToPickupOrder();
  const changeStatus = useChangeStatus();
  return () => {
    if (!isConfirmationEnabled) {
      changeStatus(ORDER_STATUS.READY_TO_PICK_UP);
      return;
    }
    markOrderAsReadyToPickup(order, {
      trackImpress: () => trackImpressOrderDetail(order, uiMode, 'confirmRTPModal'),
      trackClosePress: trackNotReadyToPickupButton,
      trackConfirmPress: trackConfirmReadyToPickupButton,
    });
  };
}
