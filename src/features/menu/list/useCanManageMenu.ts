import {useAppSelector} from '@/store/hooks';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';

/** Whether the user may change items and options, or groups. */
export const useCanManageMenu = () =>
  useAppSelector(
    state => hasPermissionInNamespace(state, 'MENU_EDIT') || hasPermissionInNamespace(state, 'MENU_EDIT_GROUP'),
  );
