import {createSelector} from '@reduxjs/toolkit';

import type {Permission} from './permission';
import {namespacePermissionsApi} from './permissionNamespace';
import {selectUserId} from './selectUserId';
import {getNamespaceById, type NamespacePermission} from './state/namespace';
import type {RootState} from './types';

// The user's permissions are stored by namespace (a group of shops), in two places:
// - The query cache has those of single namespaces. `permissionsIn` and the selectors for the managed shop read it.
// - `permissionsInNamespaces` is a list of all namespaces. The other selectors read this list.

const none: readonly string[] = [];

/** Memoised, since `select` makes a new selector at each call. */
const getQuerySelector = createSelector(
  [(userId: number) => userId, (_: number, namespaceId: string) => namespaceId],
  (userId, id) => namespacePermissionsApi.endpoints.getPermissionNamespace.select({userId, id}),
);

/** Returns the user's permissions in a namespace. Empty until they are in the query cache. */
export function permissionsIn(state: RootState, namespaceId: string | undefined): readonly string[] {
  if (!namespaceId) return none;
  const selectQuery = getQuerySelector(selectUserId(state) || 0, namespaceId);
  return selectQuery(state).data ?? none;
}

const selectNamespaces = (state: RootState) => state.namespace.permissionsInNamespaces.value?.data;

const selectCode = (_: RootState, code: Permission) => code;

/** Returns the user's permissions in the managed shop (the one opened in the app). */
export const selectPermissions = (state: RootState) => permissionsIn(state, state.restaurant.value?.namespace?.id);

/** True if the user has the permission in the managed shop. */
export const hasPermissionInNamespace = (state: RootState, code: Permission) => selectPermissions(state).includes(code);

/** True if the user has the permission in all shops. False until the permissions are loaded. */
export const hasPermissionEveryNamespaces = createSelector([selectNamespaces, selectCode], (namespaces, code) =>
  Boolean(namespaces?.every(({permissions}) => permissions?.includes(code))),
);

/** Checks the managed shop or, without one, all shops of the user. */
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

/** `namespace` may hold old permissions. They only count if the list `loaded` lacks the namespace. */
const getNewestPermissions = (loaded: NamespacePermission[] | undefined, namespace: NamespacePermission) =>
  (getNamespaceById(loaded, namespace.id) ?? namespace).permissions;

/** Like `hasPermissionByNamespaceId`, also for a namespace that isn't in the list yet. */
export const mayInNamespace = (state: RootState, namespace: NamespacePermission | undefined, code: Permission) =>
  namespace !== undefined && getNewestPermissions(selectNamespaces(state), namespace).includes(code);

/** Returns the namespaces whose staff the user may manage. */
export const namespaceListCheckPermission = createSelector(
  [(state: RootState) => state.namespace.namespaceList.value?.data, selectNamespaces],
  (namespaces, loaded) =>
    namespaces?.filter(namespace => getNewestPermissions(loaded, namespace).includes('EMPLOYEE_EMPLOYEE')),
);

/** True if any shop with a cash register system (POS) allows custom roles. */
export const namespaceCustomRoleEnabled = (state: RootState) =>
  Boolean(
    state.namespace.posBusinessList.value?.data?.some(
      ({restaurantSetting}) => restaurantSetting?.setting?.customRoleEnabled,
    ),
  );
