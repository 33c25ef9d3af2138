import {execPromise} from '@/base/execPromise';
import {withinTime} from '@/base/withinTime';
import {getGraphqlSdk, type SdkOptions} from '@/services/graphql/sdk';
import type {
  AddEmployeeBusinessMutationVariables,
  EmployeeInviteMutation,
  InviteEmployeeInput,
  UpdateBusinessMutationVariables,
} from '@/services/graphql/types.generated';
import {unlessGone} from '@/store/deleteRecord';
import {requireUserId} from '@/store/requireUserId';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import {type Employee, eventEmployeeList} from '@/store/state/namespace';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {actionsStaffLists, findEmployee, reloadLists} from './actionsStaffLists';
import {getPermissionsInNamespaces} from './permissionsInNamespaces';
import {showStaffFailure} from './withoutOwner';

const currentId = (state: RootState) => state.namespace.namespaceList.current?.id;

function requireNamespaceId(state: RootState): string {
  const id = currentId(state);
  if (!id) throw new Error('Namespace id not found');
  return id;
}

/** Longer than this, nobody waits for an answer that the network may have lost. */
const PATIENCE = 25_000;

const {getEmployees, getPendingEmployees, getRoles} = actionsStaffLists;

/** Sends a change of the staff and tells why it failed. */
const change =
  <Answer>(send: () => Promise<Answer>): AppThunk<Promise<Answer>> =>
  async dispatch => {
    try {
      return await send();
    } catch (failure) {
      dispatch(showStaffFailure(failure, 'changing'));
      throw failure;
    }
  };

/** Changes the list as the server has it by now, unless it is another namespace's. It may not load again. */
const updateList =
  (namespaceId: string, change: (employees: Employee[]) => Employee[]): AppThunk =>
  (dispatch, getState) => {
    if (currentId(getState()) !== namespaceId) return;
    const {value} = getState().namespace.employeeList;
    dispatch(eventEmployeeList.setEmployees({...value, data: change(value.data)}));
  };

const updateListed = (namespaceId: string, userId: number, edit: (employee: Employee) => Employee) =>
  updateList(namespaceId, employees => employees.map(each => (each.userId === userId ? edit(each) : each)));

const listBusinesses =
  (namespaceId: string, userId: number, ids: number[]): AppThunk =>
  (dispatch, getState) => {
    const shops = getState().namespace.businessList.value.data.filter(({id}) => ids.includes(id));
    const data = shops.map(({id, name, checker, branch}) => ({
      businessId: id,
      businessName: name,
      businessChecker: checker,
      businessBranch: branch,
    }));
    dispatch(updateListed(namespaceId, userId, each => ({...each, businesses: {data}})));
  };

type BusinessesChange = AddEmployeeBusinessMutationVariables;
type EmployeeChange = Omit<UpdateBusinessMutationVariables, 'namespaceId' | 'userId' | 'pin'>;

/** The newest change of each employee. The next one waits for its answer: a late one would win over it. */
const changes = new Map<number, Promise<unknown>>();

function inTurn<Answer>(userId: number, send: () => Promise<Answer>): Promise<Answer> {
  const before = changes.get(userId) ?? Promise.resolve();
  const own = execPromise(withinTime(before, PATIENCE, 'No answer')).then(send);
  changes.set(userId, own);
  return own;
}

/** Who works in the namespace whose staff is managed. */
export const employeeChanges = {
  /** Gives an employee shops and takes others away. Tells where they work then, and whether all of it was done. */
  changeBusinesses:
    (
      userId: number,
      {before, added, removed}: Record<'before' | 'added' | 'removed', number[]>,
    ): AppThunk<Promise<{businessIds: number[]; isDone: boolean}>> =>
    async (dispatch, getState) => {
      const namespaceId = requireNamespaceId(getState());
      const {addEmployeeBusiness, removeEmployeeBusiness} = getGraphqlSdk();
      type Send = (change: BusinessesChange, options: SdkOptions) => Promise<unknown>;
      const isDone = async (businessIds: number[], send: Send) => {
        if (businessIds.length === 0) return true;
        const request = () => send({namespaceId, userId, businessIds}, {showDefaultAlert: false});
        const [, failure] = await execPromise(dispatch(change(request)));
        return !failure;
      };
      const list = (hasAdded: boolean, hasRemoved: boolean) => {
        const kept = hasRemoved ? before.filter(id => !removed.includes(id)) : before;
        const businessIds = hasAdded ? [...kept, ...added] : kept;
        dispatch(listBusinesses(namespaceId, userId, businessIds));
        return {businessIds, isDone: hasAdded && hasRemoved};
      };
      // Whoever opens the employee before the answer sees what was chosen.
      list(true, true);
      const done = await whileFetching(dispatch, eventEmployeeList.isFetching, () =>
        inTurn(userId, () =>
          Promise.all([
            isDone(added, async (...sent) => required((await addEmployeeBusiness(...sent)).employeeAddBusinesses)),
            isDone(removed, async (...sent) =>
              required((await removeEmployeeBusiness(...sent)).employeeRemoveBusinesses),
            ),
          ]),
        ),
      );
      const outcome = list(...done);
      dispatch(reloadLists(getEmployees));
      return outcome;
    },

  /** For those who don't know what has become of a new employee. Nobody waits for it. */
  reloadStaff: () => reloadLists(getEmployees, getPendingEmployees, getRoles),

  /** Whoever has an account works there at once; others get an invitation. The caller tells a failure, and loads the lists. */
  addEmployee:
    (invitation: InviteEmployeeInput): AppThunk<Promise<EmployeeInviteMutation>> =>
    async dispatch => {
      const answer = await whileFetching(dispatch, eventEmployeeList.isFetching, () =>
        getGraphqlSdk().employeeInvite({in: invitation}, {showDefaultAlert: false}),
      );
      const {existingUser, invitationType} = required(answer.employeeInvite);
      // With the roles: each tells how many employees have it.
      dispatch(reloadLists(!existingUser && invitationType ? getPendingEmployees : getEmployees, getRoles));
      return answer;
    },

  /** The caller tells a failure. */
  reInvitePendingEmployees:
    (pendingEmployeeId: string): AppThunk<Promise<void>> =>
    async (_dispatch, getState) => {
      const namespaceId = requireNamespaceId(getState());
      const sent = {namespaceId, pendingEmployeeId};
      required((await getGraphqlSdk().reinviteEmployee(sent, {showDefaultAlert: false})).employeeReInvite);
    },

  /** An employee as the server has them now; nothing where they work there no more. */
  readEmployee:
    (userId: number): AppThunk<Promise<Employee | undefined>> =>
    async (dispatch, getState) =>
      dispatch(findEmployee(requireNamespaceId(getState()), userId)),

  /** Gives the employee as the server has them now, but for their shops. The caller loads the lists after a failure. */
  setEmployee:
    (
      userId: number,
      {employee: {name, roleId, email, phone}}: {employee: EmployeeChange},
    ): AppThunk<Promise<Partial<Employee>>> =>
    async (dispatch, getState) => {
      const namespaceId = requireNamespaceId(getState());
      const sent = {namespaceId, userId, name, roleId, email: email ?? undefined, phone: phone ?? undefined};
      const isSelf = userId === selectUserId(getState());
      const answer = await whileFetching(dispatch, eventEmployeeList.isFetching, async () => {
        const send = async () =>
          required((await getGraphqlSdk().updateBusiness(sent, {showDefaultAlert: false})).employeeUpdate);
        const saved = await dispatch(change(() => inTurn(userId, send)));
        // The answer may lack some of the shops.
        const {businesses: _some, ...changed}: Partial<Employee> = saved.employee ?? {};
        dispatch(updateListed(namespaceId, userId, each => ({...each, ...changed})));
        // They may do other things from now on.
        if (isSelf) await execPromise(dispatch(getPermissionsInNamespaces()));
        return changed;
      });
      if (!isSelf) dispatch(reloadLists(getEmployees, getRoles));
      return answer;
    },

  /** Gives whether there was a namespace to remove the employee from. */
  removeEmployee:
    (userId: number): AppThunk<Promise<boolean>> =>
    async (dispatch, getState) => {
      const namespaceId = currentId(getState());
      if (!namespaceId) return false;
      const remove = async () =>
        required(
          (await getGraphqlSdk().removeEmployee({namespaceId, userId}, {showDefaultAlert: false})).employeeDelete,
        );
      await whileFetching(dispatch, eventEmployeeList.isFetching, () => dispatch(change(() => unlessGone(remove()))));
      dispatch(updateList(namespaceId, employees => employees.filter(each => each.userId !== userId)));
      if (userId !== selectUserId(getState())) dispatch(reloadLists(getEmployees, getRoles));
      return true;
    },

  /** A PIN that nobody in the namespace has. */
  randomPin:
    (id: string): AppThunk<Promise<string | undefined>> =>
    async (_dispatch, getState) => {
      const userId = requireUserId(getState());
      const {my} = await getGraphqlSdk().randomPin({userId, id});
      return my?.namespace?.randomPin?.pin;
    },

  /** Gives nothing when the server was asked too often. The caller tells that, and a failure. */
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
