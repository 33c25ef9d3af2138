import {useAppSelector} from '@/store/hooks';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';

/** True if the user may edit items and options, or menu groups. */
export const useCanManageMenu = () =>
  useAppSelector(
    state => hasPermissionInNamespace(state, 'MENU_EDIT') || hasPermissionInNamespace(state, 'MENU_EDIT_GROUP'),
  );
