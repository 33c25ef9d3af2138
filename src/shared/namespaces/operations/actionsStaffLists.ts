import {fireAndForget} from '@/base/fireAndForget';
import {findInPages, loadAllPages} from '@/base/pagedLists';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {requestWithRetry} from '@/services/graphql/retryWithBackoff';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {LoadAllBusinessInNamespaceFragment} from '@/services/graphql/types.generated';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import {
  eventBusinessList,
  eventEmployeeList,
  eventNamespaceList,
  eventPendingEmployee,
  eventPosBusinessList,
  eventRoleList,
  type Page,
} from '@/store/state/namespace';
import type {AppThunk} from '@/store/types';
import {createStoredList, type FetchPage, type PageRequest} from './storedList';

/** Reads the newest records before a change, and leaves the store alone. `read` gets a function that fetches a page. */
const readFromServer =
  <Item, Result>(
    fetchPage: FetchPage<Item>,
    namespaceId: string,
    read: (fetch: (token?: string) => Promise<Page<Item>>) => Promise<Result>,
  ): AppThunk<Promise<Result>> =>
  async (_dispatch, getState) => {
    const userId = requireUserId(getState(), 'User id not found');
    return read(async token => required(await fetchPage({userId, id: namespaceId, token})));
  };

/** Page size for the shops of an employee, and of a namespace. */
const getPageSize = () => getRemoteConfigValue('namespaceBusinessAccessibleSize');

const fetchEmployees = async (request: PageRequest) =>
  (await getGraphqlSdk().employeeQuery({...request, businessSize: getPageSize()})).my?.namespace?.employees;

const employees = createStoredList({
  fetchPage: fetchEmployees,
  setFetching: eventEmployeeList.isFetching,
  clear: eventEmployeeList.resetEmployees,
  set: eventEmployeeList.setEmployees,
  add: eventEmployeeList.setLoadMoreEmployees,
  select: state => state.namespace.employeeList,
});

const fetchInvitations = async (request: PageRequest) =>
  (await getGraphqlSdk().pendingEmployeesQuery(request)).my?.namespace?.pendingEmployees;

const invitations = createStoredList({
  fetchPage: fetchInvitations,
  setFetching: eventPendingEmployee.isFetching,
  clear: eventPendingEmployee.resetPendingEmployees,
  set: eventPendingEmployee.setPendingEmployees,
  add: eventPendingEmployee.setLoadMorePendingEmployees,
  select: state => state.namespace.pendingEmployee,
});

const fetchRoles = async (request: PageRequest) =>
  (await getGraphqlSdk().namespaceRolesQuery(request)).my?.namespace?.roles;

const roles = createStoredList({
  // All pages at once, since staff choose a role from the whole list.
  fetchPage: async request => ({
    data: await loadAllPages(async token => required(await fetchRoles({...request, token}))),
  }),
  setFetching: eventRoleList.isFetching,
  clear: eventRoleList.resetRoles,
  set: eventRoleList.setRoleList,
  add: eventRoleList.setLoadMoreRoles,
  select: state => state.namespace.roleList,
});

const businesses = createStoredList({
  fetchPage: async request =>
    (await getGraphqlSdk().loadAllBusinessQuery({...request, size: getPageSize()})).my?.namespace?.businesses,
  // While the shops load, the list of namespaces counts as loading. This blocks its "Show more" buttons.
  setFetching: eventNamespaceList.isFetching,
  clear: eventBusinessList.resetBusinesses,
  set: eventBusinessList.setBusinesses,
  add: eventBusinessList.setLoadMoreBusinesses,
  select: state => state.namespace.businessList,
});

const posBusinesses = createStoredList({
  // No list means that no shop has the point-of-sale service.
  fetchPage: async request =>
    (await getGraphqlSdk().loadAllPOSBusinessQuery({...request, size: getPageSize()})).my?.namespace?.businesses ?? {
      data: [],
    },
  setFetching: eventPosBusinessList.isFetching,
  clear: eventPosBusinessList.resetPosBusinesses,
  set: eventPosBusinessList.setPosBusinesses,
  add: eventPosBusinessList.setLoadMorePosBusinesses,
  select: state => state.namespace.posBusinessList,
});

/** Reads an employee from the server. Undefined if they don't work in the namespace. */
export const findEmployee = (namespaceId: string, userId: number) =>
  readFromServer(fetchEmployees, namespaceId, fetch => findInPages([fetch], employee => employee.userId === userId));

/**
 * Reloads lists in the background after a change, and retries until that works. With the old list on the screen, the
 * change would seem to have failed.
 */
export const reloadLists =
  (...loads: ((namespaceId: string) => AppThunk<Promise<unknown>>)[]): AppThunk =>
  (dispatch, getState) => {
    const selectId = () => getState().namespace.namespaceList.current?.id;
    const id = selectId();
    if (!id) return;
    for (const load of loads) {
      fireAndForget(
        requestWithRetry(
          () => dispatch(load(id)),
          () => selectId() === id,
        ),
      );
    }
  };

/**
 * Lists of a namespace: a group of shops with the same staff. `get…` and `load…` fill the store, `read…` only returns
 * the newest records.
 */
export const actionsStaffLists = {
  getEmployees: employees.loadFirst,
  loadMoreEmployees: employees.loadMore,
  getPendingEmployees: invitations.loadFirst,
  loadMorePendingEmployees: invitations.loadMore,
  readEmployees: (namespaceId: string) => readFromServer(fetchEmployees, namespaceId, loadAllPages),
  readPendingEmployees: (namespaceId: string) => readFromServer(fetchInvitations, namespaceId, loadAllPages),
  readRoles: (namespaceId: string) => readFromServer(fetchRoles, namespaceId, loadAllPages),
  readRole: (namespaceId: string, roleId: string) =>
    readFromServer(fetchRoles, namespaceId, fetch => findInPages([fetch], role => role.id === roleId)),
  getRoles: roles.loadFirst,
  getPosBusinessInNamespace: posBusinesses.loadFirst,

  /** Loads the shops of the namespace, and those with the point-of-sale service: the first page of each list. */
  getAllBusinessInNamespace:
    (id: string): AppThunk<Promise<Page<LoadAllBusinessInNamespaceFragment> | undefined>> =>
    async dispatch => {
      const [page] = await Promise.all([dispatch(businesses.loadFirst(id)), dispatch(posBusinesses.loadFirst(id))]);
      return page;
    },
};
