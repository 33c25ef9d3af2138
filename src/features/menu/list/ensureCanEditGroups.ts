import {checkPermission} from '@/store/currentReaders';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';

/** Whether the user may change groups, who is told otherwise. Links open screens too. */
export const ensureCanEditGroups = (): AppThunk<boolean> => dispatch => {
  const isAllowed = checkPermission('MENU_EDIT_GROUP');
  if (!isAllowed) dispatch(actionsAlert.refuse());
  return isAllowed;
};
