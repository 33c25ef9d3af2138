import {checkPermission} from '@/store/currentReaders';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';

/**
 * Returns true if the user may edit menu groups, and else shows an alert. Check this on saving: a deep link opens the
 * screen for every user.
 */
export const ensureCanEditGroups = (): AppThunk<boolean> => dispatch => {
  const isAllowed = checkPermission('MENU_EDIT_GROUP');
  if (!isAllowed) dispatch(actionsAlert.tellNoPermission());
  return isAllowed;
};
