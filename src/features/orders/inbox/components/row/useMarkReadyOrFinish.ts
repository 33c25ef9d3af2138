/*
 * Moves an order on when its row's button is pressed, in one of three ways. A table's order is
 * finished, another order goes through the provider's confirmation, or is marked as ready directly
 * if the flag is off. The click is tracked before any of this, so it counts even if the change
 * then fails or is declined.
 */
import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {useReadyToPickupConfirmationPopupEnabled} from '@/config/flags';
import {useReadyToPickupOrder} from '@/features/orders/order/components/ReadyToPickupOrderProvider';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import {useAppDispatch} from '@/store/hooks';
import {useOrderListTracker} from '../../orderListTracker';
import {isAtTable} from './orderTexts';
import type {RowDesignProps} from './rowProps';

/**
 * Returns a function that marks the order as ready, or finishes the order of a table. It resolves when that is done, or
 * when the user has declined to confirm it.
 */
export function useMarkReadyOrFinish({item, indexRef}: Pick<RowDesignProps, 'item' | 'indexRef'>) {
  const dispatch = useAppDispatch();
  const mayAskFirst = useReadyToPickupConfirmationPopupEnabled();
  const {markOrderAsReadyToPickup} = useReadyToPickupOrder();
  const tracker = useOrderListTracker();

  return async () => {
    // Milliseconds become seconds: an order accepted 90,000 ms ago gives 90.
    tracker.trackReadyToPickupClick((Date.now() - (item.acceptedTime ?? 0)) / 1000);
    // `updateOrderStatusById` shows failures itself.
    const change = (status: string) =>
      execPromise(dispatch(actionsOrderDetailPage.updateOrderStatusById(item.id, status)));
    // Called when the user answers, so it sends the index that the ref holds then.
    const getTrackingData = (isHiddenForToday: boolean) => ({
      orderIndex: indexRef.current,
      order: item,
      notShowTodayCheck: isHiddenForToday,
    });

    // Must come first: a table's order skips the question even with the flag on.
    if (isAtTable(item)) {
      await change(ORDER_STATUS.FINISH);
    } else if (mayAskFirst) {
      await markOrderAsReadyToPickup(item, {
        trackImpress: () => tracker.trackOrderListImpress({layer: 'confirmRTPModal'}),
        trackClosePress: isHiddenForToday => tracker.trackNotReadyToPickupButton(getTrackingData(isHiddenForToday)),
        trackConfirmPress: isHiddenForToday =>
          tracker.trackConfirmReadyToPickupButton(getTrackingData(isHiddenForToday)),
      });
    } else {
      await change(ORDER_STATUS.READY_TO_PICK_UP);
    }
  };
}
