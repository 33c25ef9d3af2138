import {useFocusEffect} from '@react-navigation/native';
import {type ReactNode, useCallback, useState} from 'react';

import {goBack} from '@/base/navigate';
import {usePermissions} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import type {Permission} from '@/store/permission';
import {hasPermissionEveryNamespaces} from '@/store/permissionSelectors';
import {useRestaurantPart} from '@/store/useRestaurant';

import {WaitingPage} from './WaitingPage';

/**
 * Closes the screen, and shows an alert. Waits until the screen is in front: otherwise a new order above it would
 * close.
 */
function GoBack() {
  const dispatch = useAppDispatch();
  useFocusEffect(
    useCallback(() => {
      goBack();
      dispatch(actionsAlert.tellNoEditPermission());
    }, [dispatch]),
  );
  return <WaitingPage />;
}

type Props = {
  scope: Permission;
  children: ReactNode;
  /** Shown to users without the permission, instead of going back with an alert. */
  refusal?: ReactNode;
};

/**
 * Guards a whole screen, since links can open it, too. Users without the permission go back, and see an alert. Checks
 * the permission only when the screen opens: a later change must not close a half-filled form.
 */
export function PermissionGuard({scope, children, refusal = <GoBack />}: Props) {
  const query = usePermissions();
  const access = useAccess(scope, query);
  const [firstAccess, setFirstAccess] = useState<Access>('unknown');
  if (firstAccess === 'unknown' && access !== 'unknown') setFirstAccess(access);

  switch (firstAccess) {
    case 'allowed':
      return children;
    case 'refused':
      return refusal;
    case 'unknown':
      return <WaitingPage hasFailed={query.isError} retry={query.refetch} />;
  }
}

/** "unknown" until the permissions have loaded. */
type Access = 'unknown' | 'allowed' | 'refused';

function useAccess(scope: Permission, shopQuery: ReturnType<typeof usePermissions>): Access {
  const hasShop = useRestaurantPart(shop => shop !== undefined);
  const isAllowedEverywhere = useAppSelector(state => hasPermissionEveryNamespaces(state, scope));
  const isKnownEverywhere = useAppSelector(state => state.namespace.permissionsInNamespaces.value !== undefined);
  if (hasShop) {
    const {currentData: permissions, isSuccess, isFetching} = shopQuery;
    // An empty list may only mean that the response hasn't come yet.
    const isKnown = permissions.length > 0 || (isSuccess && !isFetching);
    if (!isKnown) return 'unknown';
    return permissions.includes(scope) ? 'allowed' : 'refused';
  }
  // Without a chosen shop the page may show all shops, so the user needs the permission in each namespace.
  if (!isKnownEverywhere) return 'unknown';
  return isAllowedEverywhere ? 'allowed' : 'refused';
}
