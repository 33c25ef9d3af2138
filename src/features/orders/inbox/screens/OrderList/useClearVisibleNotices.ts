import {useIsFocused} from '@react-navigation/native';
import {useEffect} from 'react';

import {useAppSelector} from '@/store/hooks';
import {clearVisibleOrderNotifications} from '../../currentLists';

/** Only a look at the list, or at another tab or branch, or a new notice, clears. */
export function useClearVisibleNotices() {
  // Under an open order nobody sees the list: there a new order needs its notice.
  const isFocused = useIsFocused();
  const tab = useAppSelector(state => state.statusOrderList.status);
  const branchId = useAppSelector(state => state.branch.id);
  const count = useAppSelector(state => state.notification.localNotification.length);
  useEffect(() => {
    if (isFocused && count > 0) clearVisibleOrderNotifications();
  }, [isFocused, tab, branchId, count]);
}
