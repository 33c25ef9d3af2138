import {useId} from 'react';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {showFailure} from '@/base/showFailure';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {THandleErrorResponse} from '@/services/graphql/errors';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';

import {mayInCurrentNamespace} from '../../permission';
import {hasPosBusiness} from '../../posBusinesses';
import {actionsAddEmployePage} from '../../state/addEmployeePage';
import {addEmployeeOnce} from './addEmployeeOnce';
import {findInvalidField, toInvitation, validateForm} from './invitation';
import {markLoginAsTaken, withPinError} from './serverErrors';

const {setAddEmployeePage} = actionsAddEmployePage;

/**
 * Returns true if all fields are valid. If not, also asks the server whether the PIN is taken, and shows all errors
 * together. If all fields are valid, `addEmployeeOnce` asks the server instead: if an earlier try has created the
 * employee, the server would call their own PIN taken.
 */
const validateAndShowErrors = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const form = await validateForm(getState().ui.addEmployeePage, hasPosBusiness(getState()));
  if (!findInvalidField(form)) {
    dispatch(setAddEmployeePage(form));
    return true;
  }
  dispatch(setAddEmployeePage(await dispatch(withPinError(form))));
  return false;
};

const showInviteFailure =
  (failure: unknown): AppThunk =>
  dispatch => {
    showFailure(failure);
    if (failure instanceof THandleErrorResponse && failure.errorMessage.includes('already invited'))
      dispatch(markLoginAsTaken());
  };

/** Returns a function that adds the employee and closes the form, and whether it is running. */
export function useInvite(leave: () => void) {
  const dispatch = useAppDispatch();
  const formId = useId();

  const submit = (): AppThunk<Promise<void>> => async (_dispatch, getState) => {
    if (!(await dispatch(validateAndShowErrors()))) return;
    const form = getState().ui.addEmployeePage;
    const namespaceId = getState().namespace.namespaceList.current?.id;
    if (!namespaceId || !mayInCurrentNamespace(getState(), 'EMPLOYEE_EMPLOYEE')) {
      dispatch(actionsAlert.tellNoEditPermission());
      return;
    }
    if (form.businessIds.value.length === 0) {
      // The shops failed to load, and an employee needs one. Load them for the next try.
      dispatch(actionsAlert.setCustomAlert('', t('error.system')));
      fireAndForget(dispatch(actionsNamespace.getAllBusinessInNamespace(namespaceId)));
      return;
    }
    const invitation = toInvitation(form, namespaceId);
    const [, failure] = await execPromise(dispatch(addEmployeeOnce(formId, invitation)));
    if (failure) {
      dispatch(showInviteFailure(failure));
      return;
    }
    dispatch(actionsToast.show(t(form.mode === 'ALL' ? 'employee.verification.success' : 'addEmployee.createSuccess')));
    leave();
  };

  return useOneAtATime(() => dispatch(submit()));
}
