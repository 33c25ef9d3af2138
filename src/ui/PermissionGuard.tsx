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
  const {currentData: permissions, isSuccess, isFetching, isError, refetch} = usePermissions();
  const hasShop = useRestaurantPart(shop => shop !== undefined);
  // Without a chosen shop the page may show all shops, so the user needs the permission in each namespace.
  const isAllowedEverywhere = useAppSelector(state => hasPermissionEveryNamespaces(state, scope));
  const isKnownEverywhere = useAppSelector(state => state.namespace.permissionsInNamespaces.value !== undefined);
  // An empty list may only mean that the response hasn't come yet.
  const isKnownInShop = permissions.length > 0 || (isSuccess && !isFetching);
  const isKnown = hasShop ? isKnownInShop : isKnownEverywhere;
  const isAllowed = hasShop ? permissions.includes(scope) : isAllowedEverywhere;
  const [decision, setDecision] = useState<'allowed' | 'refused'>();
  if (!decision && isKnown) setDecision(isAllowed ? 'allowed' : 'refused');

  if (decision === 'refused') return refusal;
  if (decision === 'allowed') return children;
  return <WaitingPage hasFailed={isError} retry={refetch} />;
}
