import {useAppSelector} from '@/store/hooks';
import type {Permission} from '@/store/permission';
import {mayInNamespace} from '@/store/permissionSelectors';
import type {RootState} from '@/store/types';

/**
 * True if the user has the permission in the namespace (group of shops) whose staff is managed. The managed shop may
 * belong to another namespace.
 */
export const mayInCurrentNamespace = (state: RootState, code: Permission) =>
  mayInNamespace(state, state.namespace.namespaceList.current, code);

export const useMayInCurrentNamespace = (code: Permission) =>
  useAppSelector(state => mayInCurrentNamespace(state, code));
