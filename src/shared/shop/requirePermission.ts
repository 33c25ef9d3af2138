import {t} from '@/i18n/i18n';
import {actionsAlert} from '@/store/operations/alert';
import type {Permission} from '@/store/permission';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {AppThunk} from '@/store/types';

/** Runs `proceed` if the user has the permission. If not, an alert says so. */
export const requirePermission =
  (permission: Permission, proceed: () => void): AppThunk =>
  (dispatch, getState) => {
    if (hasPermissionInNamespace(getState(), permission)) return proceed();
    const [title, message] = [t('onboarding.alert.permission_title'), t('onboarding.alert.permission_description')];
    dispatch(actionsAlert.setCustomAlert(title, message));
  };
