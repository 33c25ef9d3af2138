import type {UnknownAction} from '@reduxjs/toolkit';

import {allPages} from '@/base/allPages';
import {fireAndForget} from '@/base/fireAndForget';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {LoadAllBusinessInNamespaceFragment, RoleFragment} from '@/services/graphql/types.generated';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import {
  type Employee,
  eventBusinessList,
  eventEmployeeList,
  eventNamespaceList,
  eventPendingEmployee,
  eventPosBusinessList,
  eventRoleList,
  type Page,
  type PendingEmployee,
} from '@/store/state/namespace';
import type {AppThunk, RootState} from '@/store/types';

type Question = {userId: number; id: string; token?: string};

type Answer<Item> = Page<Item> | null | undefined;

type List<Item> = {
  ask: (question: Question) => Promise<Answer<Item>>;
  select: (state: RootState) => {value: Page<Item>};
  setFetching: (isFetching: boolean) => UnknownAction;
  clear: () => UnknownAction;
  set: (page: Answer<Item>) => UnknownAction;
  add: (page: Answer<Item>) => UnknownAction;
};

type Load<Item> = AppThunk<Promise<Page<Item> | undefined>>;

/**
 * A list of a namespace, loaded page by page. Whoever asks for its first page anew, for this namespace or another, wants
 * no earlier answer any more: it gives nothing then. What is listed stays until the answer, but for another namespace's.
 */
function pagedList<Item>({ask, select, setFetching, clear, set, add}: List<Item>) {
  let newest = 0;
  let listed: string | undefined;

  const load =
    (question: Question, number: number): Load<Item> =>
    async (dispatch, getState) => {
      const {token} = question;
      try {
        const page = await ask(question);
        if (!page || number !== newest || (token && token !== select(getState()).value.nextPage)) return undefined;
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
      return dispatch(load({userId, id}, ++newest));
    };

  const more =
    (id: string): Load<Item> =>
    async (dispatch, getState) => {
      const token = select(getState()).value.nextPage;
      if (!token) return undefined;
      const userId = requireUserId(getState(), 'User id not found');
      dispatch(setFetching(true));
      return dispatch(load({userId, id, token}, newest));
    };

  return {first, more};
}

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

const allRoles = (userId: number, id: string) =>
  allPages(async token =>
    required((await getGraphqlSdk().namespaceRolesQuery({userId, id, token})).my?.namespace?.roles),
  );

/** They come at once: whoever gets a role has to find it. */
const roles = pagedList({
  ask: async ({userId, id}) => ({data: await allRoles(userId, id)}),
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
  ask: async question =>
    (await getGraphqlSdk().loadAllPOSBusinessQuery({...question, size: businessSize()})).my?.namespace?.businesses,
  setFetching: eventPosBusinessList.isFetching,
  clear: eventPosBusinessList.resetPosBusinesses,
  set: eventPosBusinessList.setPosBusinesses,
  add: eventPosBusinessList.setLoadMorePosBusinesses,
  select: state => state.namespace.posBusinessList,
});

/** What the staff screens show of a namespace. */
export const staffLists = {
  getEmployees: employees.first,
  loadMoreEmployees: employees.more,
  getPendingEmployees: invitations.first,
  loadMorePendingEmployees: invitations.more,
  /** All employees as the server has them now. */
  readEmployees:
    (id: string): AppThunk<Promise<Employee[]>> =>
    async (_dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      return allPages(async token => required(await askEmployees({userId, id, token})));
    },
  /** All open invitations as the server has them now. */
  readPendingEmployees:
    (id: string): AppThunk<Promise<PendingEmployee[]>> =>
    async (_dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      return allPages(async token => required(await askInvitations({userId, id, token})));
    },
  /** All roles as the server has them now, for those who are about to change one. */
  readRoles:
    (id: string): AppThunk<Promise<RoleFragment[]>> =>
    (_dispatch, getState) =>
      allRoles(requireUserId(getState(), 'User id not found'), id),
  getRoles: roles.first,
  getPosBusinessInNamespace: posBusinesses.first,

  /** All shops of a namespace, and then those with the point-of-sale service again, for which nobody waits. */
  getAllBusinessInNamespace:
    (id: string): AppThunk<Promise<Page<LoadAllBusinessInNamespaceFragment> | undefined>> =>
    async dispatch => {
      const page = await dispatch(businesses.first(id));
      if (page) fireAndForget(dispatch(posBusinesses.first(id)));
      return page;
    },
};
