import {skipToken} from '@reduxjs/toolkit/query';

import {getStore} from './current';
import {useAppSelector} from './hooks';
import type {Permission} from './permission';
import {useGetPermissionNamespaceQuery} from './permissionNamespace';
import {hasPermissionInNamespace, permissionsIn} from './permissionSelectors';
import {selectUserId} from './selectUserId';
import {useRestaurantPart} from './useRestaurant';

// Reads common values of the signed-in user, and of the shop that the page shows.

const noPermissions: string[] = [];

export const useUserId = () => useAppSelector(selectUserId);

/** In test mode, staff practise with test orders. */
export const useIsTestMode = () => useAppSelector(state => Boolean(state.userSettings.value?.testingMode));

export const useRestaurantPublicId = () => useRestaurantPart(shop => shop?.businessInformation?.publicId);

const useNamespaceId = () => useRestaurantPart(shop => shop?.namespace?.id);

/** True if the user has the permission in the managed shop (the one opened in the app). For code outside components. */
export const checkPermission = (code: Permission) => hasPermissionInNamespace(getStore().getState(), code);

/** True if the user has the permission in the shop that the page shows. Loads nothing: `usePermissions` does. */
export function useHasPermission(code: Permission): boolean {
  const id = useNamespaceId();
  return useAppSelector(state => permissionsIn(state, id).includes(code));
}

/** Loads the user's permissions in a namespace (a group of shops), unless they are in the query cache. */
export function useLoadPermissions(namespaceId: string | undefined) {
  const userId = useUserId();
  const {currentData = noPermissions, ...query} = useGetPermissionNamespaceQuery(
    userId && namespaceId ? {userId, id: namespaceId} : skipToken,
  );
  return {...query, currentData};
}

/** Loads the user's permissions in the shop that the page shows, unless they are in the query cache. */
export const usePermissions = () => useLoadPermissions(useNamespaceId());
