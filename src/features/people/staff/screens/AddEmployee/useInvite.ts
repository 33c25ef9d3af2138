import {useId} from 'react';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {showFailure} from '@/base/showFailure';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {THandleErrorResponse} from '@/services/graphql/errors';
import type {InviteEmployeeInput} from '@/services/graphql/types.generated';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {NotSaved} from '@/store/operations/newestRecord';
import {createRecordOnce} from '@/store/operations/newRecord';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';

import {hasPosBusiness} from '../../branches';
import {mayInCurrentNamespace} from '../../permission';
import {type AddEmployeePage, actionsAddEmployePage} from '../../state/addEmployeePage';
import type {StaffRecord} from '../EmployeeAndRoleManage/staffRecords';
import {type FieldName, findInvalidField, hasSameLogin, toInvitation, validateForm} from './invitation';

// Adds an employee, who signs in by phone or email, or only has a PIN for the shop's cash registers. If a response gets
// lost, the server may have added the employee all the same. So each save first looks for the record that an earlier
// try has created.

const {setAddEmployeePage} = actionsAddEmployePage;

const alertPinNotChecked = () =>
  actionsAlert.setCustomAlert(t('addEmployee.cannotSave.title'), t('addEmployee.cannotSave.description'));

/** Returns the form, with an error at the PIN if another employee has it, or if the check fails. */
const checkPin =
  (form: AddEmployeePage): AppThunk<Promise<AddEmployeePage>> =>
  async (dispatch, getState) => {
    const {value} = form.pin;
    const namespaceId = getState().namespace.namespaceList.current?.id;
    if (!namespaceId || !value || !hasPosBusiness(getState())) return form;
    const [response] = await execPromise(dispatch(actionsNamespace.validatePin(namespaceId, value)));
    if (response?.valid) return form;
    if (response) return {...form, pin: {value, errorMessage: t('addEmployee.error.pin')}};
    dispatch(alertPinNotChecked());
    return {...form, pin: {value, errorMessage: t('addEmployee.cannotSave.description')}};
  };

/**
 * Returns true if all fields are valid. If not, also asks the server whether the PIN is taken, and shows all errors
 * together. If all fields are valid, `addEmployee` asks the server instead, since an earlier try may have created this
 * very employee, whose own PIN would count as taken.
 */
const validateAndShowErrors = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const form = await validateForm(getState().ui.addEmployeePage, hasPosBusiness(getState()));
  if (!findInvalidField(form)) {
    dispatch(setAddEmployeePage(form));
    return true;
  }
  dispatch(setAddEmployeePage(await dispatch(checkPin(form))));
  return false;
};

const markLoginAsTaken = (): AppThunk => (dispatch, getState) => {
  const {invitationType, userEmail, userPhone} = getState().ui.addEmployeePage;
  dispatch(
    setAddEmployeePage(
      invitationType === 'EMAIL'
        ? {userEmail: {value: userEmail.value, errorMessage: t('addEmployee.error.email')}}
        : {userPhone: {value: userPhone.value, errorMessage: t('addEmployee.error.phone')}},
    ),
  );
};

const showInviteFailure =
  (failure: unknown): AppThunk =>
  dispatch => {
    showFailure(failure);
    if (failure instanceof THandleErrorResponse && failure.errorMessage.includes('already invited'))
      dispatch(markLoginAsTaken());
  };

/** An employee or an open invitation. For an employee, `id` is the user's id. */
type StaffRecordWithId = StaffRecord & {id: string | number};

/**
 * Adds the employee of the form. `created`: the record of an earlier try whose response got lost. The user has changed
 * the form since.
 * - If the record has the same login, the server would refuse another invitation, so the login field shows an error.
 * - If the record has another login, it stays, and the employee is added as a new record.
 * - If the record only has a PIN, it is deleted first.
 */
const addEmployee =
  (invitation: InviteEmployeeInput, created?: StaffRecordWithId): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    if (created && hasSameLogin(created, invitation)) {
      dispatch(markLoginAsTaken());
      throw new NotSaved();
    }
    const isPinOnlyEmployee = created && !created.userPhone && !created.userEmail && 'userId' in created;
    if (isPinOnlyEmployee) await dispatch(actionsNamespace.removeEmployee(created.userId));
    const form = await dispatch(checkPin(getState().ui.addEmployeePage));
    dispatch(setAddEmployeePage(form));
    if (findInvalidField(form)) throw new NotSaved();
    return dispatch(actionsNamespace.addEmployee(invitation));
  };

const readStaff =
  (namespaceId: string): AppThunk<Promise<StaffRecordWithId[]>> =>
  async dispatch => {
    const [employees, invitations] = await Promise.all([
      dispatch(actionsNamespace.readEmployees(namespaceId)),
      dispatch(actionsNamespace.readPendingEmployees(namespaceId)),
    ]);
    return [...invitations, ...employees.map(employee => ({...employee, id: employee.userId}))];
  };

const addOnce = (formId: string, invitation: InviteEmployeeInput) =>
  createRecordOnce({
    formId,
    read: () => readStaff(invitation.namespaceId),
    edited: invitation,
    // `sent`: the request of an earlier try. If this returns the same, that try has created `record`. Fields that
    // records lack, such as the PIN, are copied from `sent`.
    toRequest: (record: StaffRecordWithId, sent) => ({
      ...sent,
      name: record.name ?? '',
      phone: record.phone ?? '',
      email: record.email ?? '',
      roleId: record.role?.id,
      businessIds: record.businesses.data.map(({businessId}) => businessId).sort(),
      // A record with the login of `sent` may also have another one: a user who was invited by phone may already have
      // an account with an email address.
      ...(!hasSameLogin(record, sent) && {
        userPhone: record.userPhone ?? undefined,
        userEmail: record.userEmail ?? undefined,
      }),
    }),
    save: created => addEmployee(invitation, created),
    reload: () => async dispatch => dispatch(actionsNamespace.reloadStaff()),
  });

/**
 * Returns a function that adds the employee and closes the form, and whether it is running. If a field is invalid, the
 * function calls `scrollToField`.
 */
export function useInvite(scrollToField: (field: FieldName) => void, leave: () => void) {
  const dispatch = useAppDispatch();
  const id = useId();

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
    const [, failure] = await execPromise(dispatch(addOnce(id, invitation)));
    if (failure) {
      dispatch(showInviteFailure(failure));
      return;
    }
    dispatch(actionsToast.show(t(form.mode === 'ALL' ? 'employee.verification.success' : 'addEmployee.createSuccess')));
    leave();
  };

  return useOneAtATime(async () => {
    await dispatch(submit());
    const invalidField = findInvalidField(getStore().getState().ui.addEmployeePage);
    if (invalidField) scrollToField(invalidField);
  });
}
