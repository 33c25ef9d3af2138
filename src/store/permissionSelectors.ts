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

/** Returns the user's permissions in a namespace (a group of shops), or an empty list if they aren't loaded. */
export function permissionsIn(state: RootState, namespaceId: string | undefined): readonly string[] {
  if (!namespaceId) return none;
  return selectCacheEntry(selectUserId(state) || 0, namespaceId)(state).data ?? none;
}

const selectNamespaces = (state: RootState) => state.namespace.permissionsInNamespaces.value?.data;

const selectCode = (_: RootState, code: Permission) => code;

/** Returns the user's permissions in the managed shop. */
export const selectPermissions = (state: RootState) => permissionsIn(state, state.restaurant.value?.namespace?.id);

/** True if the user has the permission in the managed shop. */
export const hasPermissionInNamespace = (state: RootState, code: Permission) => selectPermissions(state).includes(code);

/** True if the user has the permission in all their shops. False while the permissions aren't loaded. */
export const hasPermissionEveryNamespaces = createSelector([selectNamespaces, selectCode], (namespaces, code) =>
  Boolean(namespaces?.every(({permissions}) => permissions?.includes(code))),
);

/** True if the user has the permission in the managed shop or, if no shop is managed, in all their shops. */
export const hasPermissionForManaged = (state: RootState, code: Permission) =>
  state.restaurant.value?.id ? hasPermissionInNamespace(state, code) : hasPermissionEveryNamespaces(state, code);

/** True if the user has the permission in at least one of their shops. */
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

/** The permissions in `newest` count. Those in the namespace itself may be old, and only count if `newest` lacks it. */
const isAllowed = (newest: NamespacePermission[] | undefined, namespace: NamespacePermission, code: Permission) =>
  (getNamespaceById(newest, namespace.id) ?? namespace).permissions.includes(code);

/** True if the user has the permission in this namespace. */
export const mayInNamespace = (state: RootState, namespace: NamespacePermission | undefined, code: Permission) =>
  namespace !== undefined && isAllowed(selectNamespaces(state), namespace, code);

/** Returns the namespaces (groups of shops) whose staff the user may manage. */
export const namespaceListCheckPermission = createSelector(
  [(state: RootState) => state.namespace.namespaceList.value?.data, selectNamespaces],
  (namespaces, newest) => namespaces?.filter(namespace => isAllowed(newest, namespace, 'EMPLOYEE_EMPLOYEE')),
);

export const namespaceCustomRoleEnabled = (state: RootState) =>
  Boolean(
    state.namespace.posBusinessList.value?.data?.some(
      ({restaurantSetting}) => restaurantSetting?.setting?.customRoleEnabled,
    ),
  );
