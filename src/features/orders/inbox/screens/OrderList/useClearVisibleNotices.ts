import {useEffect} from 'react';

import {isHiddenByTestMode} from '@/shared/orders/isHiddenByTestMode';
import {useAppSelector} from '@/store/hooks';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';
import {clearVisibleOrderNotifications} from '../../visibleNotices';

/** Removes the notices of orders that staff see in the list. */
export function useClearVisibleNotices() {
  // False while an order covers the list, or another tab of the browser is in front.
  const isScreenVisible = useIsScreenVisible();
  const tab = useAppSelector(state => state.statusOrderList.status);
  const branchId = useAppSelector(state => state.branch.id);
  // In test mode, an order may come into the list later than its notice. Then this number changes, too.
  const count = useAppSelector(
    state => state.notification.localNotification.filter(({data}) => !isHiddenByTestMode(state, data?.orderId)).length,
  );
  useEffect(() => {
    if (isScreenVisible && count > 0) clearVisibleOrderNotifications();
  }, [isScreenVisible, tab, branchId, count]);
}
