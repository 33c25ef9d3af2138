import {useIsFocused} from '@react-navigation/native';
import {useEffect} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {notifications} from '@/device/notifications';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {ALL_BRANCHES} from '@/store/state/branch';

import {useSelectedBusiness} from '../../useSelectedBusiness';

export const clearBadge = () => fireAndForget(notifications.setBadge(0));

/** Takes away the notices of the new orders that the user is looking at. */
export function useClearedNotices() {
  const dispatch = useAppDispatch();
  // Under an open order nobody sees the list: there a new order needs its notice.
  const isSeen = useIsFocused();
  const tab = useAppSelector(state => state.statusOrderList.status);
  const count = useAppSelector(state => state.notification.localNotification.length);
  const branchId = useAppSelector(state => state.branch.id);
  const isAutoAccept = Boolean(useSelectedBusiness()?.businessSetting?.autoAccept);

  useEffect(() => {
    if (!isSeen || count === 0 || (tab !== 'CREATED' && tab !== 'IN_PROGRESS')) return;
    const showsAccepted = tab === 'IN_PROGRESS';
    if (branchId === ALL_BRANCHES) {
      dispatch(actionsNotification.removeLocalNotificationByAutoAccept(showsAccepted));
    } else if (isAutoAccept === showsAccepted) {
      dispatch(actionsNotification.removeLocalNotificationByRestaurantId(branchId));
    } else {
      return;
    }
    clearBadge();
    // oxlint-disable-next-line react-hooks/exhaustive-deps -- only a look at the list or at another tab, or a new notice, clears
  }, [isSeen, tab, count]);
}
