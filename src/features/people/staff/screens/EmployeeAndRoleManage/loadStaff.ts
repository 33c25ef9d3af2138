import {execPromise} from '@/base/execPromise';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {namespaceListCheckPermission} from '@/store/permissionSelectors';
import {eventNamespaceList} from '@/store/state/namespace';
import type {AppThunk} from '@/store/types';

/** After a deep link, no namespace (group of shops) is chosen. If the user manages only one, chooses it. */
const chooseOnlyNamespace = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  await dispatch(actionsNamespace.getNamespace());
  const [only, ...others] = namespaceListCheckPermission(getState()) ?? [];
  if (only && others.length === 0) dispatch(eventNamespaceList.setCurrentNamespace(only));
};

/**
 * Loads all lists of the chosen namespace. If one of them fails, still waits for the others, and then fails. Without an
 * id, loads nothing, but chooses the user's only namespace: the screen then calls this again.
 */
export const loadStaff =
  (namespaceId?: string): AppThunk<Promise<void>> =>
  async dispatch => {
    if (!namespaceId) return dispatch(chooseOnlyNamespace());
    const {getEmployees, getPendingEmployees, getRoles, getAllBusinessInNamespace} = actionsNamespace;
    const results = await Promise.all([
      execPromise(dispatch(getEmployees(namespaceId))),
      execPromise(dispatch(getPendingEmployees(namespaceId))),
      execPromise(dispatch(getRoles(namespaceId))),
      execPromise(dispatch(getAllBusinessInNamespace(namespaceId))),
    ]);
    const failed = results.find(([, failure]) => failure);
    if (failed) throw failed[1];
  };
