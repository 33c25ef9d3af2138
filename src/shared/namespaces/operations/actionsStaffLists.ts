import type {UnknownAction} from '@reduxjs/toolkit';
import {fireAndForget} from '@/base/fireAndForget';
import {findInPages, loadAllPages, loadFirstPages} from '@/base/pagedLists';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {askSurely} from '@/services/graphql/retryWithBackoff';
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
import type {AppThunk, RootState} from '@/store/types';

/** Variables of the queries. `id`: the namespace's. `token`: the page's; without it, the first page. */
type PageRequest = {userId: number; id: string; token?: string};

type PageResponse<Item> = Page<Item> | null | undefined;

/** How one of the lists is loaded, and kept in the store. */
type List<Item> = {
  fetchPage: (request: PageRequest) => Promise<PageResponse<Item>>;
  select: (state: RootState) => {value?: Page<Item>};
  setFetching: (isFetching: boolean) => UnknownAction;
  clear: () => UnknownAction;
  /** Replaces the list. */
  set: (page: PageResponse<Item>) => UnknownAction;
  /** Adds a page to the list. */
  add: (page: PageResponse<Item>) => UnknownAction;
};

type Load<Item> = AppThunk<Promise<Page<Item> | undefined>>;

/**
 * Returns two operations for a list of a namespace: `loadFirst` loads the list anew, `loadMore` adds its next page.
 * After a new `loadFirst`, responses to earlier requests are stale: their callers get the newest result.
 */
function pagedList<Item>({fetchPage, select, setFetching, clear, set, add}: List<Item>) {
  /** Number of the newest `loadFirst`. */
  let newestLoad = 0;
  let newestResult: Promise<Page<Item> | undefined>;
  let listedNamespaceId: string | undefined;

  const load =
    (request: PageRequest, loadNumber: number): Load<Item> =>
    async (dispatch, getState) => {
      const {token} = request;
      try {
        // A list that is loaded anew keeps its length, so that staff who have scrolled down still see the same rows.
        const rowCount = token ? 0 : (select(getState()).value?.data.length ?? 0);
        const firstPage = await fetchPage(request);
        const page =
          firstPage &&
          (await loadFirstPages(
            async nextToken => (nextToken ? required(await fetchPage({...request, token: nextToken})) : firstPage),
            () => rowCount,
          ));
        if (loadNumber !== newestLoad) return await newestResult;
        // Two presses can request the same next page.
        const isAddedAlready = token && token !== select(getState()).value?.nextPage;
        if (!page || isAddedAlready) return undefined;
        dispatch(token ? add(page) : set(page));
        return page;
      } finally {
        if (loadNumber === newestLoad) dispatch(setFetching(false));
      }
    };

  const loadFirst =
    (id: string): Load<Item> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      dispatch(setFetching(true));
      if (id !== listedNamespaceId) dispatch(clear());
      listedNamespaceId = id;
      newestResult = dispatch(load({userId, id}, ++newestLoad));
      return newestResult;
    };

  const loadMore =
    (id: string): Load<Item> =>
    async (dispatch, getState) => {
      const token = select(getState()).value?.nextPage;
      if (!token) return undefined;
      const userId = requireUserId(getState(), 'User id not found');
      dispatch(setFetching(true));
      return dispatch(load({userId, id, token}, newestLoad));
    };

  return {loadFirst, loadMore};
}

/**
 * Reads a list from the server, and leaves the one in the store alone. For changes that need the newest record.
 * `read` gets a function that fetches a page.
 */
const readFromServer =
  <Item, Result>(
    fetchPage: List<Item>['fetchPage'],
    id: string,
    read: (fetch: (token?: string) => Promise<Page<Item>>) => Promise<Result>,
  ): AppThunk<Promise<Result>> =>
  async (_dispatch, getState) => {
    const userId = requireUserId(getState(), 'User id not found');
    return read(async token => required(await fetchPage({userId, id, token})));
  };

/** How many shops a page has: those of an employee, and those of a namespace. */
const businessSize = () => getRemoteConfigValue('namespaceBusinessAccessibleSize');

const fetchEmployees = async (request: PageRequest) =>
  (await getGraphqlSdk().employeeQuery({...request, businessSize: businessSize()})).my?.namespace?.employees;

const employees = pagedList({
  fetchPage: fetchEmployees,
  setFetching: eventEmployeeList.isFetching,
  clear: eventEmployeeList.resetEmployees,
  set: eventEmployeeList.setEmployees,
  add: eventEmployeeList.setLoadMoreEmployees,
  select: state => state.namespace.employeeList,
});

const fetchInvitations = async (request: PageRequest) =>
  (await getGraphqlSdk().pendingEmployeesQuery(request)).my?.namespace?.pendingEmployees;

const invitations = pagedList({
  fetchPage: fetchInvitations,
  setFetching: eventPendingEmployee.isFetching,
  clear: eventPendingEmployee.resetPendingEmployees,
  set: eventPendingEmployee.setPendingEmployees,
  add: eventPendingEmployee.setLoadMorePendingEmployees,
  select: state => state.namespace.pendingEmployee,
});

const fetchRoles = async (request: PageRequest) =>
  (await getGraphqlSdk().namespaceRolesQuery(request)).my?.namespace?.roles;

const roles = pagedList({
  // All pages at once: staff who give an employee a role choose from the whole list.
  fetchPage: async request => ({
    data: await loadAllPages(async token => required(await fetchRoles({...request, token}))),
  }),
  setFetching: eventRoleList.isFetching,
  clear: eventRoleList.resetRoles,
  set: eventRoleList.setRoleList,
  add: eventRoleList.setLoadMoreRoles,
  select: state => state.namespace.roleList,
});

const businesses = pagedList({
  fetchPage: async request =>
    (await getGraphqlSdk().loadAllBusinessQuery({...request, size: businessSize()})).my?.namespace?.businesses,
  // The busy flag of the namespace list. It blocks the "Show more" buttons, which load more shops of a namespace.
  setFetching: eventNamespaceList.isFetching,
  clear: eventBusinessList.resetBusinesses,
  set: eventBusinessList.setBusinesses,
  add: eventBusinessList.setLoadMoreBusinesses,
  select: state => state.namespace.businessList,
});

const posBusinesses = pagedList({
  // If the server sends no list, no shop has the point-of-sale service.
  fetchPage: async request =>
    (await getGraphqlSdk().loadAllPOSBusinessQuery({...request, size: businessSize()})).my?.namespace?.businesses ?? {
      data: [],
    },
  setFetching: eventPosBusinessList.isFetching,
  clear: eventPosBusinessList.resetPosBusinesses,
  set: eventPosBusinessList.setPosBusinesses,
  add: eventPosBusinessList.setLoadMorePosBusinesses,
  select: state => state.namespace.posBusinessList,
});

/** Finds an employee of a namespace on the server. Undefined if the user doesn't work there. */
export const findEmployee = (id: string, userId: number) =>
  readFromServer(fetchEmployees, id, fetch => findInPages([fetch], employee => employee.userId === userId));

/**
 * Reloads lists after a change, without waiting for them. Retries until the server answers: with the old lists, the change
 * would seem to have failed.
 */
export const reloadLists =
  (...loads: ((namespaceId: string) => AppThunk<Promise<unknown>>)[]): AppThunk =>
  (dispatch, getState) => {
    const selectId = () => getState().namespace.namespaceList.current?.id;
    const id = selectId();
    if (!id) return;
    for (const load of loads) {
      fireAndForget(
        askSurely(
          () => dispatch(load(id)),
          () => selectId() === id,
        ),
      );
    }
  };

/**
 * The lists of the staff screens, by the namespace's id. `get…` and `load…` fill the store. `read…` returns the newest
 * records from the server, and leaves the store alone.
 */
export const actionsStaffLists = {
  getEmployees: employees.loadFirst,
  loadMoreEmployees: employees.loadMore,
  getPendingEmployees: invitations.loadFirst,
  loadMorePendingEmployees: invitations.loadMore,
  readEmployees: (id: string) => readFromServer(fetchEmployees, id, loadAllPages),
  readPendingEmployees: (id: string) => readFromServer(fetchInvitations, id, loadAllPages),
  readRoles: (id: string) => readFromServer(fetchRoles, id, loadAllPages),
  readRole: (id: string, roleId: string) =>
    readFromServer(fetchRoles, id, fetch => findInPages([fetch], role => role.id === roleId)),
  getRoles: roles.loadFirst,
  getPosBusinessInNamespace: posBusinesses.loadFirst,

  /** Loads all shops of a namespace, and the list of those with the point-of-sale service. Fails if one of the two fails. */
  getAllBusinessInNamespace:
    (id: string): AppThunk<Promise<Page<LoadAllBusinessInNamespaceFragment> | undefined>> =>
    async dispatch => {
      const [page] = await Promise.all([dispatch(businesses.loadFirst(id)), dispatch(posBusinesses.loadFirst(id))]);
      return page;
    },
};
