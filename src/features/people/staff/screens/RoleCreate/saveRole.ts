import {execPromise} from '@/base/execPromise';
import {t} from '@/i18n/i18n';
import type {RoleFragment} from '@/services/graphql/types.generated';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {actionsAlert} from '@/store/operations/alert';
import {saveMergedChanges} from '@/store/operations/newestRecord';
import {createRecordOnce} from '@/store/operations/newRecord';
import type {AppThunk} from '@/store/types';

import {mayInCurrentNamespace} from '../../permission';
import {actionsCreateRole} from '../../state/createRolePage';

export const toSortedText = (permissions: readonly string[]) => [...permissions].sort().join();

/** Returns true if the role has a name and permissions. Otherwise shows errors. */
const validate = (): AppThunk<boolean> => (dispatch, getState) => {
  const {name, permissions} = getState().ui.createRolePage;
  const errorMessage = {
    name: name.trim() ? '' : t('role.requiredName'),
    permissions: permissions.length > 0 ? '' : t('role.requiredPermission'),
  };
  dispatch(actionsCreateRole.setCreateRolePage({errorMessage}));
  return !errorMessage.name && !errorMessage.permissions;
};

/** Reloads the roles, unless the user has chosen another group of shops by now. */
const reloadRoles =
  (namespaceId: string): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) =>
    getState().namespace.namespaceList.current?.id === namespaceId && dispatch(actionsNamespace.getRoles(namespaceId));

/** Changes a role, but keeps what other managers have changed since the form opened. */
const changeRole = (
  formId: string,
  opened: RoleFragment,
  namespaceId: string,
  edited: Pick<RoleFragment, 'name' | 'permissions'>,
) =>
  saveMergedChanges({
    formId,
    read: actionsNamespace.readRole(namespaceId, opened.id),
    opened,
    edited,
    toRequest: ({name, permissions}) => ({name, permissions}),
    send: role => actionsNamespace.updateRole({role: {...role, namespaceId, id: opened.id}}),
    reload: () => reloadRoles(namespaceId),
  });

/** Creates a role. If an earlier try has created it, but its response got lost, changes that role instead. */
const createRole = (formId: string, namespaceId: string, role: Pick<RoleFragment, 'name' | 'permissions'>) => {
  // Isn't sent, only compared with the roles on the server.
  const toComparable = ({name, permissions}: typeof role) => ({
    namespaceId,
    name,
    permissions: toSortedText(permissions),
  });
  return createRecordOnce({
    formId,
    read: () => actionsNamespace.readRoles(namespaceId),
    edited: toComparable(role),
    toRequest: toComparable,
    save: (created?: RoleFragment) =>
      created
        ? changeRole(formId, created, namespaceId, role)
        : actionsNamespace.createRole({role: {...role, namespaceId}}),
    reload: () => reloadRoles(namespaceId),
  });
};

/** Saves the role, and closes the form if that worked. */
export const saveRole =
  (formId: string, leave: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!dispatch(validate())) return;
    const namespaceId = getState().namespace.namespaceList.current?.id;
    if (!namespaceId || !mayInCurrentNamespace(getState(), 'EMPLOYEE_PERMISSION_MANAGEMENT')) {
      dispatch(actionsAlert.tellNoEditPermission());
      return;
    }
    const {name, permissions, selectedRole} = getState().ui.createRolePage;
    const role = {name, permissions};
    const request = selectedRole
      ? changeRole(formId, selectedRole, namespaceId, role)
      : createRole(formId, namespaceId, role);
    const [, failure] = await execPromise<unknown>(dispatch(request));
    if (!failure) leave();
  };
