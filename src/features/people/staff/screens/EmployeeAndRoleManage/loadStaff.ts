import {execPromise} from '@/base/execPromise';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import type {AppThunk} from '@/store/types';

/** How that went, and the way to do it again. */
export type StaffLoad = {hasFailed: boolean; reload: () => void};

/** Loads all lists of the chosen namespace. Fails when one of them does, after the others have come. */
export const loadStaff =
  (id?: string): AppThunk<Promise<void>> =>
  async dispatch => {
    if (!id) return;
    const {getEmployees, getPendingEmployees, getRoles, getAllBusinessInNamespace} = actionsNamespace;
    const answers = await Promise.all([
      execPromise(dispatch(getEmployees(id))),
      execPromise(dispatch(getPendingEmployees(id))),
      execPromise(dispatch(getRoles(id))),
      execPromise(dispatch(getAllBusinessInNamespace(id))),
    ]);
    const failed = answers.find(([, failure]) => failure);
    if (failed) throw failed[1];
  };
