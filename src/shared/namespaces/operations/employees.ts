import {execPromise} from '@/base/execPromise';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  EmployeeInviteMutation,
  InviteEmployeeInput,
  UpdateBusinessMutationVariables,
} from '@/services/graphql/types.generated';
import {ignoreIfGone} from '@/store/deleteRecord';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import {type Employee, eventEmployeeList} from '@/store/state/namespace';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {actionsStaffLists, findEmployee, reloadLists} from './actionsStaffLists';
import {
  alertIfItFails,
  requireNamespaceId,
  selectNamespaceId,
  sendAfterEarlierChange,
  updateEmployee,
  updateEmployees,
} from './changeEmployee';
import {employeePins} from './employeePins';
import {changeBusinesses} from './employeeShops';
import {getPermissionsInNamespaces} from './permissionsInNamespaces';

const {getEmployees, getPendingEmployees, getRoles} = actionsStaffLists;

/** The mutation `updateBusiness` changes an employee, in spite of its name. */
type EmployeeChange = Omit<UpdateBusinessMutationVariables, 'namespaceId' | 'userId' | 'pin'>;

/** Changes of the employees in the current namespace: a group of shops with the same staff. */
export const employeeChanges = {
  changeBusinesses,

  /**
   * Reloads the staff in the background. Call it after a failed change: if only the response was lost, the server has
   * made the change.
   */
  reloadStaff: () => reloadLists(getEmployees, getPendingEmployees, getRoles),

  /**
   * Adds an employee, or invites a person who has no account yet. Employees who only get a PIN need no account. Reloads
   * the lists after a success. After a failure, the caller tells the user and reloads the lists.
   */
  addEmployee:
    (invitation: InviteEmployeeInput): AppThunk<Promise<EmployeeInviteMutation>> =>
    async dispatch => {
      const response = await whileFetching(dispatch, eventEmployeeList.isFetching, () =>
        getGraphqlSdk().employeeInvite({in: invitation}, {showDefaultAlert: false}),
      );
      const {existingUser, invitationType} = required(response.employeeInvite);
      const isInvited = !existingUser && invitationType;
      // Also reload the roles: each shows its number of employees.
      dispatch(reloadLists(isInvited ? getPendingEmployees : getEmployees, getRoles));
      return response;
    },

  /** Sends an invitation again. After a failure, the caller has to tell the user. */
  reInvitePendingEmployees:
    (pendingEmployeeId: string): AppThunk<Promise<void>> =>
    async (_dispatch, getState) => {
      const namespaceId = requireNamespaceId(getState());
      const sent = {namespaceId, pendingEmployeeId};
      required((await getGraphqlSdk().reinviteEmployee(sent, {showDefaultAlert: false})).employeeReInvite);
    },

  /** Undefined if the employee doesn't work in the namespace any more. */
  readEmployee:
    (userId: number): AppThunk<Promise<Employee | undefined>> =>
    async (dispatch, getState) =>
      dispatch(findEmployee(requireNamespaceId(getState()), userId)),

  /**
   * Saves changes of an employee on the server. Returns the changed record without the shops. After a failure, the
   * caller reloads the lists.
   */
  setEmployee:
    (
      userId: number,
      {employee: {name, roleId, email, phone}}: {employee: EmployeeChange},
    ): AppThunk<Promise<Partial<Employee>>> =>
    async (dispatch, getState) => {
      const namespaceId = requireNamespaceId(getState());
      const sent = {namespaceId, userId, name, roleId, email: email ?? undefined, phone: phone ?? undefined};
      const isSelf = userId === selectUserId(getState());
      const changedEmployee = await whileFetching(dispatch, eventEmployeeList.isFetching, async () => {
        const send = async () =>
          required((await getGraphqlSdk().updateBusiness(sent, {showDefaultAlert: false})).employeeUpdate);
        const saved = await dispatch(alertIfItFails(() => sendAfterEarlierChange(userId, send)));
        // The response may lack some of the shops.
        const {businesses: _some, ...changed}: Partial<Employee> = saved.employee ?? {};
        dispatch(updateEmployee(namespaceId, userId, employee => ({...employee, ...changed})));
        // Users who change their own role get other permissions, so load these.
        if (isSelf) await execPromise(dispatch(getPermissionsInNamespaces()));
        return changed;
      });
      // Users who have changed their own role may no longer be allowed to read the lists.
      if (!isSelf) dispatch(reloadLists(getEmployees, getRoles));
      return changedEmployee;
    },

  /** Removes an employee from the current namespace. Returns false if there is none. */
  removeEmployee:
    (userId: number): AppThunk<Promise<boolean>> =>
    async (dispatch, getState) => {
      const namespaceId = selectNamespaceId(getState());
      if (!namespaceId) return false;
      const remove = async () =>
        required(
          (await getGraphqlSdk().removeEmployee({namespaceId, userId}, {showDefaultAlert: false})).employeeDelete,
        );
      await whileFetching(dispatch, eventEmployeeList.isFetching, () =>
        dispatch(alertIfItFails(() => ignoreIfGone(remove()))),
      );
      dispatch(updateEmployees(namespaceId, employees => employees.filter(employee => employee.userId !== userId)));
      // Users who have removed themselves can't read the lists any more.
      const isSelf = userId === selectUserId(getState());
      if (!isSelf) dispatch(reloadLists(getEmployees, getRoles));
      return true;
    },

  ...employeePins,
};
