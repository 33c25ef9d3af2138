import {t} from '@/i18n/i18n';
import {actionsAlert} from '@/store/operations/alert';
import type {Permission} from '@/store/permission';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {AppThunk} from '@/store/types';

/** Takes a step towards delivery that only some staff may take, and tells the others so. */
export const requirePermission =
  (right: Permission, take: () => void): AppThunk =>
  (dispatch, getState) => {
    if (hasPermissionInNamespace(getState(), right)) return take();
    const [title, message] = [t('onboarding.alert.permission_title'), t('onboarding.alert.permission_description')];
    dispatch(actionsAlert.setCustomAlert(title, message));
  };
