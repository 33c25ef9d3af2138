/*
 * Changes the shops of an employee on the server and keeps the stored list of employees in step.
 * `changeBusinesses` first stores the expected result, then sends its requests through the
 * employee's queue, stores what succeeded, and reloads the list in the background. Adding and
 * removing can fail separately, so each has its own outcome.
 */
import {execPromise} from '@/base/execPromise';
import {getGraphqlSdk, type SdkOptions} from '@/services/graphql/sdk';
import type {AddEmployeeBusinessMutationVariables} from '@/services/graphql/types.generated';
import {required} from '@/store/serverAnswer';
import {eventEmployeeList} from '@/store/state/namespace';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {actionsStaffLists, reloadLists} from './actionsStaffLists';
import {alertIfItFails, requireNamespaceId, sendAfterEarlierChange, updateEmployee} from './changeEmployee';

type BusinessesChange = AddEmployeeBusinessMutationVariables;
type SendBusinesses = (change: BusinessesChange, options: SdkOptions) => Promise<unknown>;

const addBusinesses: SendBusinesses = async (change, options) =>
  required((await getGraphqlSdk().addEmployeeBusiness(change, options)).employeeAddBusinesses);

const removeBusinesses: SendBusinesses = async (change, options) =>
  required((await getGraphqlSdk().removeEmployeeBusiness(change, options)).employeeRemoveBusinesses);

/** Updates the shops of an employee in the list of employees. */
const storeBusinesses =
  (namespaceId: string, userId: number, ids: number[]): AppThunk =>
  (dispatch, getState) => {
    // The details come from the shops in the store: an id that isn't among them gets no entry.
    const shops = getState().namespace.businessList.value.data.filter(({id}) => ids.includes(id));
    const data = shops.map(({id, name, checker, branch}) => ({
      businessId: id,
      businessName: name,
      businessChecker: checker,
      businessBranch: branch,
    }));
    dispatch(updateEmployee(namespaceId, userId, employee => ({...employee, businesses: {data}})));
  };

/**
 * Changes the shops where an employee works. `before`: the present ones. Returns the shops after the change, and
 * whether all requests worked.
 */
export const changeBusinesses =
  (
    userId: number,
    {before, added, removed}: Record<'before' | 'added' | 'removed', number[]>,
  ): AppThunk<Promise<{businessIds: number[]; isDone: boolean}>> =>
  async (dispatch, getState) => {
    // Read once, before any waiting, so that both requests and both updates concern the same
    // namespace even if staff choose another one meanwhile.
    const namespaceId = requireNamespaceId(getState());
    /** Returns true if the request worked, or none was needed. */
    const trySend = async (businessIds: number[], send: SendBusinesses) => {
      if (businessIds.length === 0) return true;
      const request = () => send({namespaceId, userId, businessIds}, {showDefaultAlert: false});
      // `alertIfItFails` throws again after its alert. Catching that here keeps `Promise.all` from
      // rejecting before the other request's outcome is known.
      const [, failure] = await execPromise(dispatch(alertIfItFails(request)));
      return !failure;
    };
    // With `before` [1, 2, 3], `added` [4] and `removed` [2], full success gives [1, 3, 4]. If
    // only the adding worked it is [1, 2, 3, 4], if only the removal did, [1, 3].
    const getBusinessIds = ({hasAdded, hasRemoved}: {hasAdded: boolean; hasRemoved: boolean}) => {
      const kept = hasRemoved ? before.filter(id => !removed.includes(id)) : before;
      return hasAdded ? [...kept, ...added] : kept;
    };
    // Show the result in the list at once: staff may open the employee again before the response.
    dispatch(storeBusinesses(namespaceId, userId, getBusinessIds({hasAdded: true, hasRemoved: true})));
    // Both requests share one place in the queue, so the employee's next change waits for the
    // pair.
    const [hasAdded, hasRemoved] = await whileFetching(dispatch, eventEmployeeList.isFetching, () =>
      sendAfterEarlierChange(userId, () =>
        Promise.all([trySend(added, addBusinesses), trySend(removed, removeBusinesses)]),
      ),
    );
    const businessIds = getBusinessIds({hasAdded, hasRemoved});
    // Replaces the expected result, which takes back the part that failed.
    dispatch(storeBusinesses(namespaceId, userId, businessIds));
    dispatch(reloadLists(actionsStaffLists.getEmployees));
    return {businessIds, isDone: hasAdded && hasRemoved};
  };
