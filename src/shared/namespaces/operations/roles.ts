import {fireAndForget} from '@/base/fireAndForget';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {requestWithRetry} from '@/services/graphql/retryWithBackoff';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {AddRoleInput, DeleteRoleInput, RoleFragment, UpdateRoleInput} from '@/services/graphql/types.generated';
import {deleteRecord} from '@/store/deleteRecord';
import {required} from '@/store/serverAnswer';
import {eventRoleList} from '@/store/state/namespace';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {actionsStaffLists, reloadLists} from './actionsStaffLists';
import {reloadPermissionsSilently} from './permissionsInNamespaces';

/** Updates the list after a change. If the list is another namespace's by now, no role in it has the changed id. */
const updateRoles =
  (update: (roles: RoleFragment[]) => RoleFragment[]): AppThunk =>
  (dispatch, getState) => {
    const {value} = getState().namespace.roleList;
    dispatch(eventRoleList.setRoleList({...value, data: update(value.data)}));
  };

/** Changes of the roles that staff have created in a namespace (group of shops). */
export const roleChanges = {
  createRole:
    (input: AddRoleInput): AppThunk<Promise<void>> =>
    (dispatch, getState) =>
      whileFetching(dispatch, eventRoleList.isFetching, async () => {
        const {role} = required((await getGraphqlSdk().roleCreate({in: input})).roleCreate);
        // Staff may have gone on to another namespace meanwhile.
        const {current} = getState().namespace.namespaceList;
        if (role?.namespace.id === current?.id) dispatch(eventRoleList.appendRole(role));
      }),

  updateRole:
    (input: UpdateRoleInput): AppThunk<Promise<void>> =>
    dispatch =>
      whileFetching(dispatch, eventRoleList.isFetching, async () => {
        const {role} = required((await getGraphqlSdk().roleUpdate({in: input})).roleUpdate);
        if (role) dispatch(updateRoles(roles => roles.map(each => (each.id === role.id ? role : each))));
        // The user's own permissions may have changed, and the list of employees shows the role's name.
        fireAndForget(requestWithRetry(() => dispatch(reloadPermissionsSilently()), createSameUserCheck()));
        dispatch(reloadLists(actionsStaffLists.getEmployees));
      }),

  deleteRole:
    (input: DeleteRoleInput): AppThunk<Promise<void>> =>
    dispatch =>
      whileFetching(dispatch, eventRoleList.isFetching, async () => {
        await deleteRecord(async options => {
          required((await getGraphqlSdk().roleDelete({in: input}, options)).roleDelete);
        });
        dispatch(updateRoles(roles => roles.filter(({id}) => id !== input.id)));
      }),
};
