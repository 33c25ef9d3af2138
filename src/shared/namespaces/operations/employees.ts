import {execPromise} from '@/base/execPromise';
import {withinTime} from '@/base/withinTime';
import {getGraphqlSdk, type SdkOptions} from '@/services/graphql/sdk';
import type {
  AddEmployeeBusinessMutationVariables,
  EmployeeInviteMutation,
  InviteEmployeeInput,
  UpdateBusinessMutationVariables,
} from '@/services/graphql/types.generated';
import {ignoreIfGone} from '@/store/deleteRecord';
import {requireUserId} from '@/store/requireUserId';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import {type Employee, eventEmployeeList} from '@/store/state/namespace';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {actionsStaffLists, findEmployee, reloadLists} from './actionsStaffLists';
import {getPermissionsInNamespaces} from './permissionsInNamespaces';
import {showStaffFailure} from './showStaffFailure';

const selectNamespaceId = (state: RootState) => state.namespace.namespaceList.current?.id;

function requireNamespaceId(state: RootState): string {
  const id = selectNamespaceId(state);
  if (!id) throw new Error('Namespace id not found');
  return id;
}

/**
 * The longest time that a change of an employee waits for the employee's earlier change, whose response may be lost.
 */
const MAX_WAIT_MS = 25_000;

const {getEmployees, getPendingEmployees, getRoles} = actionsStaffLists;

/** Sends a change. If that fails, an alert says why, and the caller gets the failure, too. */
const alertIfItFails =
  <Response>(send: () => Promise<Response>): AppThunk<Promise<Response>> =>
  async dispatch => {
    try {
      return await send();
    } catch (failure) {
      dispatch(showStaffFailure(failure, 'changing'));
      throw failure;
    }
  };

/**
 * Updates the list after a change, unless staff have gone on to another namespace. A reload isn't enough: it may fail,
 * or the user may have lost the permission.
 */
const updateEmployees =
  (namespaceId: string, change: (employees: Employee[]) => Employee[]): AppThunk =>
  (dispatch, getState) => {
    if (selectNamespaceId(getState()) !== namespaceId) return;
    const {value} = getState().namespace.employeeList;
    dispatch(eventEmployeeList.setEmployees({...value, data: change(value.data)}));
  };

const updateEmployee = (namespaceId: string, userId: number, update: (employee: Employee) => Employee) =>
  updateEmployees(namespaceId, employees =>
    employees.map(employee => (employee.userId === userId ? update(employee) : employee)),
  );

/** Updates the shops of an employee in the list of employees. */
const storeBusinesses =
  (namespaceId: string, userId: number, ids: number[]): AppThunk =>
  (dispatch, getState) => {
    const shops = getState().namespace.businessList.value.data.filter(({id}) => ids.includes(id));
    const data = shops.map(({id, name, checker, branch}) => ({
      businessId: id,
      businessName: name,
      businessChecker: checker,
      businessBranch: branch,
    }));
    dispatch(updateEmployee(namespaceId, userId, employee => ({...employee, businesses: {data}})));
  };

type BusinessesChange = AddEmployeeBusinessMutationVariables;
type SendBusinesses = (change: BusinessesChange, options: SdkOptions) => Promise<unknown>;
/** The mutation `updateBusiness` changes an employee, in spite of its name. */
type EmployeeChange = Omit<UpdateBusinessMutationVariables, 'namespaceId' | 'userId' | 'pin'>;

const addBusinesses: SendBusinesses = async (change, options) =>
  required((await getGraphqlSdk().addEmployeeBusiness(change, options)).employeeAddBusinesses);

const removeBusinesses: SendBusinesses = async (change, options) =>
  required((await getGraphqlSdk().removeEmployeeBusiness(change, options)).employeeRemoveBusinesses);

/** The newest change of each employee, by user id. */
const newestChanges = new Map<number, Promise<unknown>>();

/**
 * Sends a change when the employee's earlier change has ended, even if that has failed. Otherwise the earlier change
 * could reach the server later, and undo the new one.
 */
function sendAfterEarlierChange<Response>(userId: number, send: () => Promise<Response>): Promise<Response> {
  const earlierChange = newestChanges.get(userId) ?? Promise.resolve();
  const change = execPromise(withinTime(earlierChange, MAX_WAIT_MS, 'No answer')).then(send);
  newestChanges.set(userId, change);
  return change;
}

/** Changes of the employees in the current namespace: a group of shops with the same staff. */
export const employeeChanges = {
  /**
   * Changes the shops where an employee works. `before`: the present ones. Returns the shops after the change, and
   * whether all requests worked.
   */
  changeBusinesses:
    (
      userId: number,
      {before, added, removed}: Record<'before' | 'added' | 'removed', number[]>,
    ): AppThunk<Promise<{businessIds: number[]; isDone: boolean}>> =>
    async (dispatch, getState) => {
      const namespaceId = requireNamespaceId(getState());
      /** Returns true if the request worked, or none was needed. */
      const trySend = async (businessIds: number[], send: SendBusinesses) => {
        if (businessIds.length === 0) return true;
        const request = () => send({namespaceId, userId, businessIds}, {showDefaultAlert: false});
        const [, failure] = await execPromise(dispatch(alertIfItFails(request)));
        return !failure;
      };
      const getBusinessIds = (hasAdded: boolean, hasRemoved: boolean) => {
        const kept = hasRemoved ? before.filter(id => !removed.includes(id)) : before;
        return hasAdded ? [...kept, ...added] : kept;
      };
      // Show the result in the list at once: staff may open the employee again before the response.
      dispatch(storeBusinesses(namespaceId, userId, getBusinessIds(true, true)));
      const [hasAdded, hasRemoved] = await whileFetching(dispatch, eventEmployeeList.isFetching, () =>
        sendAfterEarlierChange(userId, () =>
          Promise.all([trySend(added, addBusinesses), trySend(removed, removeBusinesses)]),
        ),
      );
      const businessIds = getBusinessIds(hasAdded, hasRemoved);
      dispatch(storeBusinesses(namespaceId, userId, businessIds));
      dispatch(reloadLists(getEmployees));
      return {businessIds, isDone: hasAdded && hasRemoved};
    },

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

  /** Returns a PIN that is free in the namespace with this id. */
  randomPin:
    (id: string): AppThunk<Promise<string | undefined>> =>
    async (_dispatch, getState) => {
      const userId = requireUserId(getState());
      const {my} = await getGraphqlSdk().randomPin({userId, id});
      return my?.namespace?.randomPin?.pin;
    },

  /**
   * Returns whether the PIN is free. Undefined if the server hasn't checked it, after too many requests. The caller has
   * to tell the user about this, and about failures.
   */
  validatePin:
    (namespaceId: string, pin: string): AppThunk<Promise<{valid: boolean} | undefined>> =>
    async () =>
      (await getGraphqlSdk().employeeCheckPin({namespaceId, pin}, {showDefaultAlert: false})).employeeCheckPin ??
      undefined,

  updateEmployeePin:
    (userId: number, namespaceId: string, pin: string): AppThunk<Promise<void>> =>
    dispatch =>
      whileFetching(dispatch, eventEmployeeList.isFetching, async () => {
        required((await getGraphqlSdk().updateEmployeePin({userId, namespaceId, pin})).employeeUpdate);
      }),
};
