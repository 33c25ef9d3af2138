import {execPromise} from '@/base/execPromise';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import type {AppThunk} from '@/store/types';

/** Loads all lists of the chosen namespace. Each tells of its own failure. */
export const loadStaff = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const id = getState().namespace.namespaceList.current?.id;
  if (!id) return;
  const {getEmployees, getPendingEmployees, getRoles, getAllBusinessInNamespace} = actionsNamespace;
  await Promise.all([
    execPromise(dispatch(getEmployees(id))),
    execPromise(dispatch(getPendingEmployees(id))),
    execPromise(dispatch(getRoles(id))),
    execPromise(dispatch(getAllBusinessInNamespace(id))),
  ]);
};
