import {useEffect} from 'react';

import {dismissCancelNotifications} from '@/shared/alerts/cancelledOrders';
import {isCancelled} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';

/**
 * Removes the notice about a cancelled order while staff see this order, even if the notice only comes after the page
 * has opened.
 */
export function useDismissCancelNotice(order: OrderDetail | undefined) {
  const dispatch = useAppDispatch();
  const isScreenVisible = useIsScreenVisible();
  const notices = useAppSelector(({notification}) => notification.cancelNotification);
  const seenId = order && isScreenVisible && isCancelled(order.orderStatus) ? order.id : undefined;
  // Depends on `notices` to run again for each later notice.
  useEffect(() => {
    if (seenId) dispatch(dismissCancelNotifications([seenId]));
  }, [dispatch, notices, seenId]);
}
