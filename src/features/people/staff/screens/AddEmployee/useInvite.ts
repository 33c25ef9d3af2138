import {useId} from 'react';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {THandleErrorResponse} from '@/services/graphql/errors';
import type {InviteEmployeeInput} from '@/services/graphql/types.generated';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {NotSaved} from '@/store/operations/newestRecord';
import {saveNew} from '@/store/operations/newRecord';
import type {Employee} from '@/store/state/namespace';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';

import {hasPosBusiness} from '../../branches';
import {mayInNamespace} from '../../permission';
import {type AddEmployeePage, actionsAddEmployePage} from '../../state/addEmployeePage';
import {checked, type FieldName, findFault, invitationOf} from './invitation';

const {setAddEmployeePage} = actionsAddEmployePage;

/** Nobody else in the namespace may have the PIN; only the server knows. */
const checkPin =
  (form: AddEmployeePage): AppThunk<Promise<AddEmployeePage>> =>
  async (dispatch, getState) => {
    const {value} = form.pin;
    const namespaceId = getState().namespace.namespaceList.current?.id;
    if (!namespaceId || !value || !hasPosBusiness(getState())) return form;
    const [answer] = await execPromise(dispatch(actionsNamespace.validatePin(namespaceId, value)));
    if (answer?.valid) return form;
    if (answer) return {...form, pin: {value, errorMessage: t('addEmployee.error.pin')}};
    const errorMessage = t('addEmployee.cannotSave.description');
    dispatch(actionsAlert.setCustomAlert(t('addEmployee.cannotSave.title'), errorMessage));
    return {...form, pin: {value, errorMessage}};
  };

/** Whether everything but the PIN is right, which may be that of an earlier try. Marks the fields that aren't. */
const validate = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const form = await checked(getState().ui.addEmployeePage, hasPosBusiness(getState()));
  dispatch(setAddEmployeePage(findFault(form) ? await dispatch(checkPin(form)) : form));
  return !findFault(form);
};

/** Adds the employee of the form in place of the one that an earlier try has made. */
const add =
  (invitation: InviteEmployeeInput, made?: Employee): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    if (made) await dispatch(actionsNamespace.removeEmployee(made.userId));
    const form = await dispatch(checkPin(getState().ui.addEmployeePage));
    dispatch(setAddEmployeePage(form));
    if (findFault(form)) throw new NotSaved();
    return dispatch(actionsNamespace.addEmployee(invitation));
  };

/** The server tells nobody's PIN, but whether it is taken: where none is, namesakes are somebody else. */
const readStaff =
  (namespaceId: string, sent: InviteEmployeeInput[]): AppThunk<Promise<Employee[]>> =>
  async dispatch => {
    const ask = ({pin}: InviteEmployeeInput) => dispatch(actionsNamespace.validatePin(namespaceId, pin ?? ''));
    const answers = await Promise.all(sent.map(ask));
    if (answers.every(answer => answer?.valid)) return [];
    const employees = await dispatch(actionsNamespace.readEmployees(namespaceId));
    return employees.sort((one, other) => other.userId - one.userId);
  };

/** The same for somebody who has a PIN alone. */
const addOnce = (form: string, invitation: InviteEmployeeInput) =>
  saveNew({
    form,
    read: sent => readStaff(invitation.namespaceId, sent),
    edited: invitation,
    untouched: ({name, phone, email, role, businesses, userPhone, userEmail}: Employee, sent) => ({
      ...sent,
      name: name ?? '',
      phone: phone ?? '',
      email: email ?? '',
      roleId: role?.id,
      businessIds: businesses.data.map(({businessId}) => businessId).sort(),
      userPhone: userPhone ?? undefined,
      userEmail: userEmail ?? undefined,
    }),
    save: made => add(invitation, made),
  });

const explain =
  (failure: unknown): AppThunk =>
  (dispatch, getState) => {
    if (failure instanceof NotSaved) return;
    const message = failure instanceof THandleErrorResponse ? failure.errorMessage : '';
    if (!message) {
      dispatch(actionsAlert.setCustomAlert('', t('error.system')));
    } else if (message.includes('already invited')) {
      const {invitationType, userEmail, userPhone} = getState().ui.addEmployeePage;
      dispatch(
        setAddEmployeePage(
          invitationType === 'EMAIL'
            ? {userEmail: {value: userEmail.value, errorMessage: t('addEmployee.error.email')}}
            : {userPhone: {value: userPhone.value, errorMessage: t('addEmployee.error.phone')}},
        ),
      );
    }
  };

/** Sends the invitation of the form, and leaves it once that has worked. `showFault` hears which field holds it up. */
export function useInvite(showFault: (field: FieldName) => void, leave: () => void) {
  const dispatch = useAppDispatch();
  const id = useId();

  const onSubmit = (): AppThunk<Promise<void>> => async (_dispatch, getState) => {
    if (!(await dispatch(validate()))) return;
    const form = getState().ui.addEmployeePage;
    const namespaceId = getState().namespace.namespaceList.current?.id;
    if (!namespaceId || !mayInNamespace(getState(), 'EMPLOYEE_EMPLOYEE')) {
      dispatch(actionsAlert.refuseEdit());
      return;
    }
    if (form.businessIds.value.length === 0) {
      // The shops didn't load: without one nobody could work. They are there at the next try.
      dispatch(actionsAlert.setCustomAlert('', t('error.system')));
      fireAndForget(dispatch(actionsNamespace.getAllBusinessInNamespace(namespaceId)));
      return;
    }
    const invitation = invitationOf(form, namespaceId);
    const save = form.mode === 'ALL' ? add(invitation) : addOnce(id, invitation);
    const [, failure] = await execPromise(dispatch(save));
    if (failure) {
      dispatch(explain(failure));
      return;
    }
    dispatch(actionsToast.show(t(form.mode === 'ALL' ? 'employee.verification.success' : 'addEmployee.createSuccess')));
    leave();
  };

  return useOneAtATime(async () => {
    await dispatch(onSubmit());
    const fault = findFault(getStore().getState().ui.addEmployeePage);
    if (fault) showFault(fault);
  });
}
