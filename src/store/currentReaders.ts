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

/** Whether the account only tries things out. */
export const useIsTestMode = () => useAppSelector(state => Boolean(state.userSettings.value?.testingMode));

export const useRestaurantPublicId = () => useRestaurantPart(shop => shop?.businessInformation?.publicId);

const useNamespaceId = () => useRestaurantPart(shop => shop?.namespace?.id);

/** Whether the user may do this in the business being managed, for code outside components. */
export const checkPermission = (code: Permission) => hasPermissionInNamespace(getStore().getState(), code);

/** The same in the shop of the screen. */
export function useHasPermission(code: Permission): boolean {
  const id = useNamespaceId();
  return useAppSelector(state => permissionsIn(state, id).includes(code));
}

/** The user's permission codes in a namespace, loaded when they aren't there yet. */
export function usePermissionsIn(id: string | undefined) {
  const userId = useUserId();
  const {currentData = noPermissions, ...query} = useGetPermissionNamespaceQuery(
    userId && id ? {userId, id} : skipToken,
  );
  return {...query, currentData};
}

/** The same in the shop of the screen. */
export const usePermissions = () => usePermissionsIn(useNamespaceId());
