import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useEffect, useRef} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {usePermissions} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {eventPermissionErrorUi} from '@/store/state/namespace';
import {customToast} from '@/ui/customToast';
import {actionsNamespace} from './operations/namespace';

/**
 * While the user's permissions can't be loaded, the screen offers to try again or to go on with fewer. They are asked for
 * until they come, whatever staff choose.
 */
export function useShowPermissionErrorToast() {
  const dispatch = useAppDispatch();
  const {isError: hasQueryFailed, refetch} = usePermissions();
  const hasListFailed = useAppSelector(({namespace}) => namespace.permissionsInNamespaces.isError);
  const haveNamespacesFailed = useAppSelector(({namespace}) => namespace.namespaceList.isError);
  const isAcknowledged = useAppSelector(({namespace}) => namespace.permissionErrorUi.isErrorToastAcknowledged);
  const isError = hasQueryFailed || hasListFailed || haveNamespacesFailed;

  useEffect(() => {
    if (isError) dispatch(eventPermissionErrorUi.setIsErrorToastAcknowledged(false));
  }, [dispatch, isError]);

  const loadFailed = () => {
    if (hasQueryFailed) refetch();
    if (hasListFailed) fireAndForget(dispatch(actionsNamespace.getPermissionsInNamespaces()));
    if (haveNamespacesFailed) fireAndForget(dispatch(actionsNamespace.getNamespace()));
  };
  const latest = useRef(loadFailed);
  useEffect(() => {
    latest.current = loadFailed;
  });

  const isShown = isError && !isAcknowledged;
  useFocusEffect(
    useCallback(() => {
      if (!isShown) return undefined;
      customToast.show({type: 'permissionErrorToast', position: 'bottom', onPress: () => latest.current()});
      return customToast.hide;
    }, [isShown]),
  );
}
