/*
 * Adds errors to the form that depend on the server's answers. withPinError returns a form and
 * leaves storing it to the caller, while markLoginAsTaken writes to the slice itself.
 * findInvalidField finds either error, which stops a save.
 */
import {execPromise} from '@/base/execPromise';
import {t} from '@/i18n/i18n';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';

import {hasPosBusiness} from '../../posBusinesses';
import {type AddEmployeePage, actionsAddEmployePage} from '../../state/addEmployeePage';

// Errors of the form that only the server can find.

const alertPinNotChecked = () =>
  actionsAlert.setCustomAlert(t('addEmployee.cannotSave.title'), t('addEmployee.cannotSave.description'));

/** Returns the form, with an error at the PIN if another employee has it, or if the check fails. */
export const withPinError =
  (form: AddEmployeePage): AppThunk<Promise<AddEmployeePage>> =>
  async (dispatch, getState) => {
    const {value} = form.pin;
    const namespaceId = getState().namespace.namespaceList.current?.id;
    // Without a group of shops, a PIN or a point-of-sale shop, there is nothing to ask. The form
    // comes back unchanged and keeps its errors, such as that of a missing PIN.
    if (!namespaceId || !value || !hasPosBusiness(getState())) return form;
    const [response] = await execPromise(dispatch(actionsNamespace.validatePin(namespaceId, value)));
    if (response?.valid) return form;
    if (response) return {...form, pin: {value, errorMessage: t('addEmployee.error.pin')}};
    // Without a response, the alert alone isn't enough: if the field had no error,
    // addOrReplaceEmployee would go on and add the employee with an unchecked PIN.
    dispatch(alertPinNotChecked());
    return {...form, pin: {value, errorMessage: t('addEmployee.cannotSave.description')}};
  };

/**
 * The error outlasts another press on save, since validateForm copies the login fields, except
 * with the invitation type PIN, where it clears their errors.
 */
export const markLoginAsTaken = (): AppThunk => (dispatch, getState) => {
  const {invitationType, userEmail, userPhone} = getState().ui.addEmployeePage;
  dispatch(
    actionsAddEmployePage.setAddEmployeePage(
      invitationType === 'EMAIL'
        ? {userEmail: {value: userEmail.value, errorMessage: t('addEmployee.error.email')}}
        : {userPhone: {value: userPhone.value, errorMessage: t('addEmployee.error.phone')}},
    ),
  );
};
