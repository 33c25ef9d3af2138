import {useIsFocused} from '@react-navigation/native';
import {useEffect} from 'react';

import {useAppSelector} from '@/store/hooks';
import {clearVisibleOrderNotifications} from '../../visibleNotices';

/** Removes the notices of orders that staff see in the list. */
export function useClearVisibleNotices() {
  // While an order covers the list, staff don't see new orders, and need their notices.
  const isFocused = useIsFocused();
  const tab = useAppSelector(state => state.statusOrderList.status);
  const branchId = useAppSelector(state => state.branch.id);
  const count = useAppSelector(state => state.notification.localNotification.length);
  useEffect(() => {
    if (isFocused && count > 0) clearVisibleOrderNotifications();
  }, [isFocused, tab, branchId, count]);
}
