import {navigate} from '@/base/navigate';
import {checkPermission} from '@/store/currentReaders';

/** Whether the user may turn promotions on and off; if not, it says so. */
export function ensureCanSwitchPromotions(): boolean {
  const isAllowed = checkPermission('PROMOTION_UPDATE_STATUS') || checkPermission('PROMOTION_EDIT');
  if (!isAllowed) navigate('noPermissionScreen');
  return isAllowed;
}
