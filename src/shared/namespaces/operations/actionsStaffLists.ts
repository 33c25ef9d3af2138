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

type Question = {userId: number; id: string; token?: string};

type Answer<Item> = Page<Item> | null | undefined;

type List<Item> = {
  ask: (question: Question) => Promise<Answer<Item>>;
  select: (state: RootState) => {value?: Page<Item>};
  setFetching: (isFetching: boolean) => UnknownAction;
  clear: () => UnknownAction;
  set: (page: Answer<Item>) => UnknownAction;
  add: (page: Answer<Item>) => UnknownAction;
};

type Load<Item> = AppThunk<Promise<Page<Item> | undefined>>;

/**
 * A list of a namespace, loaded page by page. Whoever asks for its first page anew, for this namespace or another, wants
 * no earlier answer any more: who waits for one waits for the newest. What is listed stays until the answer, but for another
 * namespace's.
 */
function pagedList<Item>({ask, select, setFetching, clear, set, add}: List<Item>) {
  let newest = 0;
  let latest: Promise<Page<Item> | undefined>;
  let listed: string | undefined;

  const load =
    (question: Question, number: number): Load<Item> =>
    async (dispatch, getState) => {
      const {token} = question;
      try {
        // Whoever has scrolled on keeps the rows under their eyes.
        const count = token ? 0 : (select(getState()).value?.data.length ?? 0);
        const first = await ask(question);
        const page =
          first &&
          (await loadFirstPages(
            async next => (next ? required(await ask({...question, token: next})) : first),
            () => count,
          ));
        if (number !== newest) return await latest;
        if (!page || (token && token !== select(getState()).value?.nextPage)) return undefined;
        dispatch(token ? add(page) : set(page));
        return page;
      } finally {
        if (number === newest) dispatch(setFetching(false));
      }
    };

  const first =
    (id: string): Load<Item> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      dispatch(setFetching(true));
      if (id !== listed) dispatch(clear());
      listed = id;
      latest = dispatch(load({userId, id}, ++newest));
      return latest;
    };

  const more =
    (id: string): Load<Item> =>
    async (dispatch, getState) => {
      const token = select(getState()).value?.nextPage;
      if (!token) return undefined;
      const userId = requireUserId(getState(), 'User id not found');
      dispatch(setFetching(true));
      return dispatch(load({userId, id, token}, newest));
    };

  return {first, more};
}

/** Reads a list as the server has it now, for those who are about to change it. The store keeps its own. */
const readNow =
  <Item, Result>(
    ask: List<Item>['ask'],
    id: string,
    read: (pages: (token?: string) => Promise<Page<Item>>) => Promise<Result>,
  ): AppThunk<Promise<Result>> =>
  async (_dispatch, getState) => {
    const userId = requireUserId(getState(), 'User id not found');
    return read(async token => required(await ask({userId, id, token})));
  };

/** So many of an employee's shops, and of a namespace's, come at once. */
const businessSize = () => getRemoteConfigValue('namespaceBusinessAccessibleSize');

const askEmployees = async (question: Question) =>
  (await getGraphqlSdk().employeeQuery({...question, businessSize: businessSize()})).my?.namespace?.employees;

const employees = pagedList({
  ask: askEmployees,
  setFetching: eventEmployeeList.isFetching,
  clear: eventEmployeeList.resetEmployees,
  set: eventEmployeeList.setEmployees,
  add: eventEmployeeList.setLoadMoreEmployees,
  select: state => state.namespace.employeeList,
});

const askInvitations = async (question: Question) =>
  (await getGraphqlSdk().pendingEmployeesQuery(question)).my?.namespace?.pendingEmployees;

const invitations = pagedList({
  ask: askInvitations,
  setFetching: eventPendingEmployee.isFetching,
  clear: eventPendingEmployee.resetPendingEmployees,
  set: eventPendingEmployee.setPendingEmployees,
  add: eventPendingEmployee.setLoadMorePendingEmployees,
  select: state => state.namespace.pendingEmployee,
});

const askRoles = async (question: Question) =>
  (await getGraphqlSdk().namespaceRolesQuery(question)).my?.namespace?.roles;

/** They come at once: whoever gets a role has to find it. */
const roles = pagedList({
  ask: async question => ({data: await loadAllPages(async token => required(await askRoles({...question, token})))}),
  setFetching: eventRoleList.isFetching,
  clear: eventRoleList.resetRoles,
  set: eventRoleList.setRoleList,
  add: eventRoleList.setLoadMoreRoles,
  select: state => state.namespace.roleList,
});

const businesses = pagedList({
  ask: async question =>
    (await getGraphqlSdk().loadAllBusinessQuery({...question, size: businessSize()})).my?.namespace?.businesses,
  // No page of namespaces comes meanwhile.
  setFetching: eventNamespaceList.isFetching,
  clear: eventBusinessList.resetBusinesses,
  set: eventBusinessList.setBusinesses,
  add: eventBusinessList.setLoadMoreBusinesses,
  select: state => state.namespace.businessList,
});

const posBusinesses = pagedList({
  // None is an answer, too.
  ask: async question =>
    (await getGraphqlSdk().loadAllPOSBusinessQuery({...question, size: businessSize()})).my?.namespace?.businesses ?? {
      data: [],
    },
  setFetching: eventPosBusinessList.isFetching,
  clear: eventPosBusinessList.resetPosBusinesses,
  set: eventPosBusinessList.setPosBusinesses,
  add: eventPosBusinessList.setLoadMorePosBusinesses,
  select: state => state.namespace.posBusinessList,
});

export const findEmployee = (id: string, userId: number) =>
  readNow(askEmployees, id, pages => findInPages([pages], employee => employee.userId === userId));

/** For those who change the lists and don't wait for them: the old ones would say that nothing was done. */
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

/** What the staff screens show of a namespace. */
export const actionsStaffLists = {
  getEmployees: employees.first,
  loadMoreEmployees: employees.more,
  getPendingEmployees: invitations.first,
  loadMorePendingEmployees: invitations.more,
  readEmployees: (id: string) => readNow(askEmployees, id, loadAllPages),
  readPendingEmployees: (id: string) => readNow(askInvitations, id, loadAllPages),
  readRoles: (id: string) => readNow(askRoles, id, loadAllPages),
  readRole: (id: string, roleId: string) =>
    readNow(askRoles, id, pages => findInPages([pages], role => role.id === roleId)),
  getRoles: roles.first,
  getPosBusinessInNamespace: posBusinesses.first,

  /** All shops of a namespace, and beside them those with the point-of-sale service. Fails when one of the lists does. */
  getAllBusinessInNamespace:
    (id: string): AppThunk<Promise<Page<LoadAllBusinessInNamespaceFragment> | undefined>> =>
    async dispatch => {
      const [page] = await Promise.all([dispatch(businesses.first(id)), dispatch(posBusinesses.first(id))]);
      return page;
    },
};
