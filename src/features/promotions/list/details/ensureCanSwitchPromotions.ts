import {navigate} from '@/base/navigate';
import {checkPermission} from '@/store/currentReaders';

/** Returns true if the user may switch promotions on and off. If not, opens the screen that says so. */
export function ensureCanSwitchPromotions(): boolean {
  const isAllowed = checkPermission('PROMOTION_UPDATE_STATUS') || checkPermission('PROMOTION_EDIT');
  if (!isAllowed) navigate('noPermissionScreen');
  return isAllowed;
}
