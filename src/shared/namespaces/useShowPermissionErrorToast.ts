import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useEffect, useRef} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {usePermissions} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {eventPermissionErrorUi} from '@/store/state/namespace';
import {customToast} from '@/ui/customToast';
import {actionsNamespace} from './operations/namespace';

/**
 * Shows a toast with a retry button while the user's permissions can't be loaded. The app also retries in the
 * background.
 */
export function useShowPermissionErrorToast() {
  const dispatch = useAppDispatch();
  const {isError: haveShopPermissionsFailed, refetch} = usePermissions();
  const hasPermissionListFailed = useAppSelector(({namespace}) => namespace.permissionsInNamespaces.isError);
  const hasNamespaceListFailed = useAppSelector(({namespace}) => namespace.namespaceList.isError);
  // The toast sets this when the user goes on without the permissions.
  const isDismissed = useAppSelector(({namespace}) => namespace.permissionErrorUi.isErrorToastAcknowledged);
  const isError = haveShopPermissionsFailed || hasPermissionListFailed || hasNamespaceListFailed;

  useEffect(() => {
    // Show the toast again for each new error.
    if (isError) dispatch(eventPermissionErrorUi.setIsErrorToastAcknowledged(false));
  }, [dispatch, isError]);

  const retry = () => {
    if (haveShopPermissionsFailed) refetch();
    if (hasPermissionListFailed) fireAndForget(dispatch(actionsNamespace.getPermissionsInNamespaces()));
    if (hasNamespaceListFailed) fireAndForget(dispatch(actionsNamespace.getNamespace()));
  };
  // The toast stays open while this hook renders again, and has to call the newest `retry`.
  const latestRetry = useRef(retry);
  useEffect(() => {
    latestRetry.current = retry;
  });

  const isShown = isError && !isDismissed;
  useFocusEffect(
    useCallback(() => {
      if (!isShown) return undefined;
      customToast.show({type: 'permissionErrorToast', position: 'bottom', onPress: () => latestRetry.current()});
      return customToast.hide;
    }, [isShown]),
  );
}
