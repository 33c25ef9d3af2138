import {fireAndForget} from '@/base/fireAndForget';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {askSurely} from '@/services/graphql/retryWithBackoff';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {AddRoleInput, DeleteRoleInput, RoleFragment, UpdateRoleInput} from '@/services/graphql/types.generated';
import {deleteRecord} from '@/store/deleteRecord';
import {required} from '@/store/serverAnswer';
import {eventRoleList} from '@/store/state/namespace';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {actionsStaffLists, reloadLists} from './actionsStaffLists';
import {renewPermissions} from './permissionsInNamespaces';

/** Changes the loaded roles as they are when the server has answered. */
const changeRoles =
  (change: (roles: RoleFragment[]) => RoleFragment[]): AppThunk =>
  (dispatch, getState) => {
    const {value} = getState().namespace.roleList;
    dispatch(eventRoleList.setRoleList({...value, data: change(value.data)}));
  };

/** The roles of a namespace's own. */
export const roleChanges = {
  createRole:
    (input: AddRoleInput): AppThunk<Promise<void>> =>
    (dispatch, getState) =>
      whileFetching(dispatch, eventRoleList.isFetching, async () => {
        const {role} = required((await getGraphqlSdk().roleCreate({in: input})).roleCreate);
        // Nobody waits for it: the list may be another namespace's by now.
        const {current} = getState().namespace.namespaceList;
        if (role?.namespace.id === current?.id) dispatch(eventRoleList.appendRole(role));
      }),

  updateRole:
    (input: UpdateRoleInput): AppThunk<Promise<void>> =>
    dispatch =>
      whileFetching(dispatch, eventRoleList.isFetching, async () => {
        const {role} = required((await getGraphqlSdk().roleUpdate({in: input})).roleUpdate);
        if (role) dispatch(changeRoles(roles => roles.map(each => (each.id === role.id ? role : each))));
        // It may be the user's own, and the employees go by its name.
        fireAndForget(askSurely(() => dispatch(renewPermissions()), createSameUserCheck()));
        dispatch(reloadLists(actionsStaffLists.getEmployees));
      }),

  deleteRole:
    (input: DeleteRoleInput): AppThunk<Promise<void>> =>
    dispatch =>
      whileFetching(dispatch, eventRoleList.isFetching, async () => {
        await deleteRecord(async options => {
          required((await getGraphqlSdk().roleDelete({in: input}, options)).roleDelete);
        });
        dispatch(changeRoles(roles => roles.filter(({id}) => id !== input.id)));
      }),
};
