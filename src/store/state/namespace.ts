/*
 * Keeps several paged lists in separate slices under one combined reducer, and most of them share
 * the same case reducers. A first page replaces a list and a later page is appended, so pages must
 * be dispatched in their order. Permissions can also arrive for one namespace at a time, from a
 * fulfilled request that a matcher catches. The reducers change their state in place, which works
 * because `createSlice` runs them through Immer.
 */
import {combineReducers, createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {
  EmployeeQueryQuery,
  GetPermissionsInNamespacesQuery,
  LoadAllBusinessInNamespaceFragment,
  NamespaceQueryQuery,
  PendingEmployeesQueryQuery,
  RoleFragment,
} from '@/services/graphql/types.generated';
import {fieldSetters} from '../fieldSetters';
import {matchEndpointFulfilled} from '../matchEndpointFulfilled';
import type {ResponsePart} from '../responsePart';

// The user's namespaces (groups of shops), and the user's permissions in each. For the management of staff, also the
// shops, employees and roles of one namespace. These lists come in pages.

/** `nextPage`: the token of the next page. Missing or empty on the last page. */
export type Page<Item> = {data: Item[]; nextPage?: string | null};

export type Namespace = ResponsePart<NamespaceQueryQuery, ['my', 'namespaces', 'data', number]>;
export type Employee = ResponsePart<EmployeeQueryQuery, ['my', 'namespace', 'employees', 'data', number]>;
export type PendingEmployee = ResponsePart<
  PendingEmployeesQueryQuery,
  ['my', 'namespace', 'pendingEmployees', 'data', number]
>;
export type NamespacePermission = ResponsePart<GetPermissionsInNamespacesQuery, ['my', 'namespaces', 'data', number]>;

/**
 * Gives -1 both for a missing list and for an unknown id, so one check covers both. If an id
 * occurs twice, the first entry counts.
 */
export function getNamespaceIndexById(list: {id?: string | null}[] | null | undefined, id: string): number {
  return list?.findIndex(entry => entry.id === id) ?? -1;
}

export function getNamespaceById<Entry extends {id?: string | null}>(
  list: Entry[] | null | undefined,
  id: string,
): Entry | null {
  // This is the entry of the list itself and not a copy. An entry from the store must not be
  // changed by the caller.
  return list?.find(entry => entry.id === id) ?? null;
}

type ListState<Item> = {value: Page<Item>; isFetching: boolean};

/**
 * Several lists share this one object, at the start and after a clear. Immer copies on write, so a
 * push into one list leaves this object and the other lists empty.
 */
const emptyPage = {data: [], nextPage: undefined};

/** The reducers that the lists share. `replace` handles their "set…" actions, and `append` "setLoadMore…". */
function pageReducers<Item>() {
  return {
    isFetching: (state: {isFetching: boolean}, {payload}: PayloadAction<boolean>) => {
      state.isFetching = payload;
    },
    // `value` is optional here so that the POS list, which starts without a page, can use the same
    // reducer.
    replace: (state: {value?: Page<Item>}, {payload}: PayloadAction<Page<Item> | null | undefined>) => {
      // A missing payload keeps the old page. A page with empty `data` does replace it.
      if (payload) state.value = payload;
    },
    append: (state: {value?: Page<Item>}, {payload}: PayloadAction<Page<Item> | null | undefined>) => {
      // The rows come from both pages, but the token only from the new one: `{data: [a], nextPage:
      // 'x'}` and then `{data: [b]}` gives `[a, b]` without a token. If no page is stored yet, the
      // new rows stand alone. Ids aren't compared, so rows that come twice are listed twice.
      if (payload) state.value = {...payload, data: [...(state.value?.data ?? []), ...payload.data]};
    },
    clear: (state: {value: Page<Item>}) => {
      // The token goes together with the rows, but `isFetching` keeps its value.
      state.value = emptyPage;
    },
  };
}

type NamespaceListState = ListState<Namespace> & {
  /** The namespace whose staff the user is managing. */
  current?: Namespace;
  isError: boolean;
};
const noNamespaces: NamespaceListState = {value: emptyPage, isFetching: false, isError: false};
const namespaceReducers = pageReducers<Namespace>();
const namespaceFields = fieldSetters<NamespaceListState>();

const namespaceList = createSlice({
  name: 'namespaceList',
  initialState: noNamespaces,
  reducers: {
    isFetching: namespaceReducers.isFetching,
    setNamespace: namespaceReducers.replace,
    setLoadMoreNamespace: namespaceReducers.append,
    setCurrentNamespace: namespaceFields.setIfGiven('current'),
    // The array must be changed in place: an assignment to the destructured `value` would change
    // only the local variable. `current` stays as it is, even if it is the removed namespace.
    removeNamespaceById({value}, {payload}: PayloadAction<string>) {
      const index = getNamespaceIndexById(value.data, payload);
      // An unknown id gives -1, and `splice(-1, 1)` would remove the last namespace.
      if (index >= 0) value.data.splice(index, 1);
    },
    clearCurrentNamespace(state) {
      delete state.current;
    },
    setIsError: namespaceFields.set('isError'),
  },
});

/** The shops of the namespace whose staff the user is managing. The slice `chain` has all shops of the user. */
const noBusinesses: ListState<LoadAllBusinessInNamespaceFragment> = {value: emptyPage, isFetching: false};
/**
 * The list of POS shops uses these reducers too. They keep no state of their own, so two slices
 * can share them.
 */
const businessReducers = pageReducers<LoadAllBusinessInNamespaceFragment>();

const businessList = createSlice({
  name: 'businessList',
  initialState: noBusinesses,
  reducers: {
    isFetching: businessReducers.isFetching,
    setBusinesses: businessReducers.replace,
    setLoadMoreBusinesses: businessReducers.append,
    resetBusinesses: businessReducers.clear,
  },
});

/** Shops with a cash register system (POS). `value`: `undefined` until they are loaded. */
type PosBusinessState = Partial<ListState<LoadAllBusinessInNamespaceFragment>> & {isFetching: boolean};
const noPosBusinesses: PosBusinessState = {isFetching: false};

const posBusinessList = createSlice({
  name: 'posBusinessList',
  initialState: noPosBusinesses,
  reducers: {
    isFetching: businessReducers.isFetching,
    setPosBusinesses: businessReducers.replace,
    setLoadMorePosBusinesses: businessReducers.append,
    // Deletes the page instead of storing an empty one, so the list counts as not loaded, and not
    // as loaded without shops.
    resetPosBusinesses(state) {
      delete state.value;
    },
  },
});

const noEmployees: ListState<Employee> = {value: emptyPage, isFetching: false};
const employeeReducers = pageReducers<Employee>();

const employeeList = createSlice({
  name: 'employeeList',
  initialState: noEmployees,
  reducers: {
    isFetching: employeeReducers.isFetching,
    setEmployees: employeeReducers.replace,
    setLoadMoreEmployees: employeeReducers.append,
    resetEmployees: employeeReducers.clear,
  },
});

const noInvitations: ListState<PendingEmployee> = {value: emptyPage, isFetching: false};
const invitationReducers = pageReducers<PendingEmployee>();

const pendingEmployee = createSlice({
  name: 'pendingEmployee',
  initialState: noInvitations,
  reducers: {
    isFetching: invitationReducers.isFetching,
    setPendingEmployees: invitationReducers.replace,
    setLoadMorePendingEmployees: invitationReducers.append,
    resetPendingEmployees: invitationReducers.clear,
  },
});

const noRoles: ListState<RoleFragment> = {value: emptyPage, isFetching: false};
const roleReducers = pageReducers<RoleFragment>();

const roleList = createSlice({
  name: 'roleList',
  initialState: noRoles,
  reducers: {
    isFetching: roleReducers.isFetching,
    setRoleList: roleReducers.replace,
    resetRoles: roleReducers.clear,
    setLoadMoreRoles: roleReducers.append,
    // The role goes behind the rows that are loaded so far, and the token stays. Pages that are
    // loaded later come after it.
    appendRole({value}, {payload}: PayloadAction<RoleFragment | null | undefined>) {
      if (payload) value.data.push(payload);
    },
  },
});

type PermissionsState = {value?: Page<NamespacePermission>; isFetching: boolean; isError: boolean};
const noPermissions: PermissionsState = {isFetching: false, isError: false};
const permissionFields = fieldSetters<PermissionsState>();

const permissionsInNamespaces = createSlice({
  name: 'permissionsInNamespaces',
  initialState: noPermissions,
  reducers: {
    isFetching: permissionFields.set('isFetching'),
    setPermissionsInNamespaces: permissionFields.setIfGiven('value'),
    setIsError: permissionFields.set('isError'),
  },
  extraReducers: builder => {
    // Stores the permissions of a single namespace in the list.
    builder.addMatcher(
      matchEndpointFulfilled<{id: string}, string[] | undefined>('getPermissionNamespace'),
      (state, {payload: permissions, meta}) => {
        // An empty array is truthy, so it gets past this check and is stored. "No permissions"
        // thus stays distinct from "no answer".
        if (!permissions) return;
        // The payload has only the permissions. The namespace they belong to is known from the
        // arguments of the request, which RTK Query keeps in `meta`.
        const {id} = meta.arg.originalArgs;
        // The answer for one namespace can come before any list is stored.
        state.value ??= {data: []};
        const {data} = state.value;
        const index = getNamespaceIndexById(data, id);
        // A known namespace keeps its place: with the ids 1 and 2, a new answer for 1 stays at
        // index 0. An unknown one goes to the end. The token of the page isn't touched in either
        // case.
        if (index < 0) data.push({id, permissions});
        else data[index] = {id, permissions};
      },
    );
  },
});

type PermissionErrorState = {
  /** True once staff have closed the toast about permissions that didn't load. */
  isErrorToastAcknowledged: boolean;
};
const noPermissionError: PermissionErrorState = {isErrorToastAcknowledged: false};

const permissionErrorUi = createSlice({
  name: 'permissionErrorUi',
  initialState: noPermissionError,
  reducers: {setIsErrorToastAcknowledged: fieldSetters<PermissionErrorState>().set('isErrorToastAcknowledged')},
});

/**
 * Several slices have an action `isFetching`. Redux Toolkit puts the slice name before it, as in
 * `employeeList/isFetching`, so each action reaches only its own list. The slice names must
 * therefore stay unique.
 */
export const eventNamespaceList = namespaceList.actions;
export const eventEmployeeList = employeeList.actions;
export const eventBusinessList = businessList.actions;
export const eventPosBusinessList = posBusinessList.actions;
export const eventPendingEmployee = pendingEmployee.actions;
export const eventRoleList = roleList.actions;
export const eventPermissionsInNamespaces = permissionsInNamespaces.actions;
export const eventPermissionErrorUi = permissionErrorUi.actions;

export default combineReducers({
  namespaceList: namespaceList.reducer,
  employeeList: employeeList.reducer,
  businessList: businessList.reducer,
  posBusinessList: posBusinessList.reducer,
  pendingEmployee: pendingEmployee.reducer,
  roleList: roleList.reducer,
  permissionsInNamespaces: permissionsInNamespaces.reducer,
  permissionErrorUi: permissionErrorUi.reducer,
});
