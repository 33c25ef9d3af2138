import {useAppSelector} from '@/store/hooks';
import type {Permission} from '@/store/permission';
import type {RootState} from '@/store/types';

/** Whether the user may do this in the namespace whose staff is managed. Nobody may do anything in none. */
export const mayInNamespace = (state: RootState, code: Permission) =>
  state.namespace.namespaceList.current?.permissions?.includes(code) ?? false;

export const useMayInNamespace = (code: Permission) => useAppSelector(state => mayInNamespace(state, code));
