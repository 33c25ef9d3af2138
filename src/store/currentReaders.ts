import {skipToken} from '@reduxjs/toolkit/query';

import {getStore} from './current';
import {useAppSelector} from './hooks';
import type {Permission} from './permission';
import {useGetPermissionNamespaceQuery} from './permissionNamespace';
import {hasPermissionInNamespace} from './permissionSelectors';
import {selectUserId} from './selectUserId';

const noPermissions: string[] = [];

export const useUserId = () => useAppSelector(selectUserId);

/** Whether the account only tries things out. */
export const useIsTestMode = () => useAppSelector(state => Boolean(state.userSettings.value?.testingMode));

export const useRestaurantPublicId = () =>
  useAppSelector(state => state.restaurant.value?.businessInformation?.publicId);

/** Whether the user may do this in the business being managed, for code outside components. */
export const checkPermission = (code: Permission) => hasPermissionInNamespace(getStore().getState(), code);

/** The user's permission codes in the business being managed, loaded when they aren't there yet. */
export function usePermissions() {
  const userId = useUserId();
  const id = useAppSelector(state => state.restaurant.value?.namespace?.id);
  const {currentData = noPermissions, ...query} = useGetPermissionNamespaceQuery(
    userId && id ? {userId, id} : skipToken,
  );
  return {...query, currentData};
}
