import {ActivityIndicator} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {TryAgain} from '@/ui/TryAgain';
import {Orange} from '@/ui/tokens';

/** In place of an empty list of roles: they are still loading, or failed to load. Every group of shops has roles. */
export function NoRoles() {
  const dispatch = useAppDispatch();
  const isFetching = useAppSelector(state => state.namespace.roleList.isFetching);
  const id = useAppSelector(state => state.namespace.namespaceList.current?.id);
  const load = () => id && fireAndForget(dispatch(actionsNamespace.getRoles(id)));
  return isFetching ? <ActivityIndicator color={Orange[600]} /> : <TryAgain onPress={load} />;
}
