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

/** What has been opened over the page before the rights came, such as an order, stays until it is closed. */
function GoBack() {
  const dispatch = useAppDispatch();
  useFocusEffect(
    useCallback(() => {
      goBack();
      dispatch(actionsAlert.refuseEdit());
    }, [dispatch]),
  );
  return <WaitingPage />;
}

type Props = {
  scope: Permission;
  children: ReactNode;
  /** Takes the place of the way back and its dialog. */
  refusal?: ReactNode;
};

/**
 * `PermissionWrapper` for a whole screen, which a link can open too: whoever lacks the right goes back, once, and reads
 * why. It asks when the screen opens. Another shop later takes no half-filled form away.
 */
export function PermissionRoute({scope, children, refusal = <GoBack />}: Props) {
  const {currentData: permissions, isSuccess, isFetching, isError, refetch} = usePermissions();
  const hasShop = useRestaurantPart(shop => shop !== undefined);
  // A page that opens before a shop is chosen may show them all.
  const isAllowedEverywhere = useAppSelector(state => hasPermissionEveryNamespaces(state, scope));
  const areAllRightsKnown = useAppSelector(state => state.namespace.permissionsInNamespaces.value !== undefined);
  const areShopRightsKnown = permissions.length > 0 || (isSuccess && !isFetching);
  const isKnown = hasShop ? areShopRightsKnown : areAllRightsKnown;
  const isAllowed = hasShop ? permissions.includes(scope) : isAllowedEverywhere;
  const [decision, setDecision] = useState<'allowed' | 'refused'>();
  if (!decision && isKnown) setDecision(isAllowed ? 'allowed' : 'refused');

  if (decision === 'refused') return refusal;
  if (decision === 'allowed') return children;
  return <WaitingPage hasFailed={isError} retry={refetch} />;
}
