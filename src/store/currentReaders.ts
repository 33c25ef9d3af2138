import {skipToken} from '@reduxjs/toolkit/query';

import {getStore} from './current';
import {useAppSelector} from './hooks';
import type {Permission} from './permission';
import {useGetPermissionNamespaceQuery} from './permissionNamespace';
import {hasPermissionInNamespace, permissionsIn} from './permissionSelectors';
import {selectUserId} from './selectUserId';
import {useRestaurantPart} from './useRestaurant';

const noPermissions: string[] = [];

export const useUserId = () => useAppSelector(selectUserId);

/** True while the account is in test mode: staff practise with test orders. */
export const useIsTestMode = () => useAppSelector(state => Boolean(state.userSettings.value?.testingMode));

export const useRestaurantPublicId = () => useRestaurantPart(shop => shop?.businessInformation?.publicId);

const useNamespaceId = () => useRestaurantPart(shop => shop?.namespace?.id);

/** True if the user has the permission in the managed shop. For code outside components. */
export const checkPermission = (code: Permission) => hasPermissionInNamespace(getStore().getState(), code);

/** True if the user has the permission in the shop of the page, see `useRestaurant`. */
export function useHasPermission(code: Permission): boolean {
  const id = useNamespaceId();
  return useAppSelector(state => permissionsIn(state, id).includes(code));
}

/** Loads the user's permission codes in a namespace (a group of shops), unless they are in the query cache already. */
export function usePermissionsIn(id: string | undefined) {
  const userId = useUserId();
  const {currentData = noPermissions, ...query} = useGetPermissionNamespaceQuery(
    userId && id ? {userId, id} : skipToken,
  );
  return {...query, currentData};
}

/** Loads the user's permission codes in the shop of the page, see `useRestaurant`. */
export const usePermissions = () => usePermissionsIn(useNamespaceId());
