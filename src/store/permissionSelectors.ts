import {createSelector} from '@reduxjs/toolkit';

import type {Permission} from './permission';
import {permissionNamespaceApi} from './permissionNamespace';
import {selectUserId} from './selectUserId';
import type {RootState} from './types';

const none: readonly string[] = [];

const selectCacheEntry = createSelector(
  [(userId: number) => userId, (_: number, namespaceId: string) => namespaceId],
  (userId, id) => permissionNamespaceApi.endpoints.getPermissionNamespace.select({userId, id}),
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

/** The namespaces whose staff the user may manage. */
export const namespaceListCheckPermission = createSelector(
  [(state: RootState) => state.namespace.namespaceList.value?.data],
  namespaces => namespaces?.filter(({permissions}) => permissions?.includes('EMPLOYEE_EMPLOYEE')),
);

export const namespaceCustomRoleEnabled = (state: RootState) =>
  Boolean(
    state.namespace.posBusinessList.value?.data?.some(
      ({restaurantSetting}) => restaurantSetting?.setting?.customRoleEnabled,
    ),
  );
