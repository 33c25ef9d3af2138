import {createSelector} from '@reduxjs/toolkit';

import type {Permission} from './permission';
import {namespacePermissionsApi} from './permissionNamespace';
import {selectUserId} from './selectUserId';
import {getNamespaceById, type NamespacePermission} from './state/namespace';
import type {RootState} from './types';

const none: readonly string[] = [];

const selectCacheEntry = createSelector(
  [(userId: number) => userId, (_: number, namespaceId: string) => namespaceId],
  (userId, id) => namespacePermissionsApi.endpoints.getPermissionNamespace.select({userId, id}),
);

/** What the user may do in a namespace. Reads the cache and loads nothing. */
export function permissionsIn(state: RootState, namespaceId: string | undefined): readonly string[] {
  if (!namespaceId) return none;
  return selectCacheEntry(selectUserId(state) || 0, namespaceId)(state).data ?? none;
}

const selectNamespaces = (state: RootState) => state.namespace.permissionsInNamespaces.value?.data;

const selectCode = (_: RootState, code: Permission) => code;

/** The same for the business being managed. */
export const selectPermissions = (state: RootState) => permissionsIn(state, state.restaurant.value?.namespace?.id);

export const hasPermissionInNamespace = (state: RootState, code: Permission) => selectPermissions(state).includes(code);

/** True for a user without any namespace; false while the namespaces aren't loaded. */
export const hasPermissionEveryNamespaces = createSelector([selectNamespaces, selectCode], (namespaces, code) =>
  Boolean(namespaces?.every(({permissions}) => permissions?.includes(code))),
);

/** For the business being managed, or for all of them where there is none. */
export const hasPermissionForManaged = (state: RootState, code: Permission) =>
  state.restaurant.value?.id ? hasPermissionInNamespace(state, code) : hasPermissionEveryNamespaces(state, code);

export const hasPermissionSomeNamespaces = createSelector([selectNamespaces, selectCode], (namespaces, code) =>
  Boolean(namespaces?.some(({permissions}) => permissions?.includes(code))),
);

export const hasPermissionByNamespaceId = (
  state: RootState,
  code: Permission,
  namespaceId: string | null | undefined,
) =>
  Boolean(
    selectNamespaces(state)
      ?.find(({id}) => id === namespaceId)
      ?.permissions?.includes(code),
  );

/** What a namespace says of them itself is as old as the list of namespaces: it counts until the rights have come. */
const isAllowed = (known: NamespacePermission[] | undefined, namespace: NamespacePermission, code: Permission) =>
  (getNamespaceById(known, namespace.id) ?? namespace).permissions.includes(code);

/** For a namespace of that list. Nobody may do anything in none. */
export const mayInNamespace = (state: RootState, namespace: NamespacePermission | undefined, code: Permission) =>
  namespace !== undefined && isAllowed(selectNamespaces(state), namespace, code);

/** The namespaces whose staff the user may manage. */
export const namespaceListCheckPermission = createSelector(
  [(state: RootState) => state.namespace.namespaceList.value?.data, selectNamespaces],
  (namespaces, known) => namespaces?.filter(namespace => isAllowed(known, namespace, 'EMPLOYEE_EMPLOYEE')),
);

export const namespaceCustomRoleEnabled = (state: RootState) =>
  Boolean(
    state.namespace.posBusinessList.value?.data?.some(
      ({restaurantSetting}) => restaurantSetting?.setting?.customRoleEnabled,
    ),
  );
