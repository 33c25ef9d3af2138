import {execPromise} from '@/base/execPromise';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {namespaceListCheckPermission} from '@/store/permissionSelectors';
import {eventNamespaceList} from '@/store/state/namespace';
import type {AppThunk} from '@/store/types';

/** A link opens the staff of no namespace. Where there is only one, nobody has to choose it. */
const chooseOnlyNamespace = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  await dispatch(actionsNamespace.getNamespace());
  const [only, ...others] = namespaceListCheckPermission(getState()) ?? [];
  if (only && others.length === 0) dispatch(eventNamespaceList.setCurrentNamespace(only));
};

/** Loads all lists of the chosen namespace. Fails when one of them does, after the others have come. */
export const loadStaff =
  (id?: string): AppThunk<Promise<void>> =>
  async dispatch => {
    if (!id) return dispatch(chooseOnlyNamespace());
    const {getEmployees, getPendingEmployees, getRoles, getAllBusinessInNamespace} = actionsNamespace;
    const results = await Promise.all([
      execPromise(dispatch(getEmployees(id))),
      execPromise(dispatch(getPendingEmployees(id))),
      execPromise(dispatch(getRoles(id))),
      execPromise(dispatch(getAllBusinessInNamespace(id))),
    ]);
    const failed = results.find(([, failure]) => failure);
    if (failed) throw failed[1];
  };
