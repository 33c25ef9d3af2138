import {useEffect} from 'react';

import {dismissCancelNotifications} from '@/shared/alerts/cancelledOrders';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {knownOrder} from '@/shared/orders/knownOrders';
import {isCancelled} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';

/**
 * Removes the notice about a new or cancelled order while staff see this order, even if the notice only comes after the
 * page has opened.
 */
export function useDismissNotices(order: OrderDetail | undefined) {
  const dispatch = useAppDispatch();
  const isScreenVisible = useIsScreenVisible();
  const seenId = order && isScreenVisible ? order.id : undefined;

  const hasNewOrderNotice = useAppSelector(({notification}) =>
    notification.localNotification.some(({data}) => data?.orderId === order?.id),
  );
  useEffect(() => {
    // The notice of an addition stays, since `syncOpenOrder` shows no toast about the new dishes.
    if (!seenId || !hasNewOrderNotice || knownOrder(seenId).addedItems) return;
    dispatch(actionsNotification.removeLocalNotificationByOrderId(seenId));
  }, [dispatch, hasNewOrderNotice, seenId]);

  const cancelNotices = useAppSelector(({notification}) => notification.cancelNotification);
  const cancelledId = order && isCancelled(order.orderStatus) ? seenId : undefined;
  // Depends on `cancelNotices` to run again for each later notice.
  useEffect(() => {
    if (cancelledId) dispatch(dismissCancelNotifications([cancelledId]));
  }, [dispatch, cancelNotices, cancelledId]);
}
