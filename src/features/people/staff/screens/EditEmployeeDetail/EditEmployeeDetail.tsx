/*
 * Edits name, phone number and email address of an employee in a form kept in the store. `Editor`
 * compares that form with the record from the route to tell whether there are unsaved changes.
 * Saving goes through a fixed order: validate, show the errors, check the permission, send, report
 * to the caller through `onUpdate`, and leave. Each step that fails ends the save and leaves the
 * form open.
 */
import {useId, useRef} from 'react';

import {execPromise} from '@/base/execPromise';
import {isPhoneNumberValid} from '@/base/phone';
import type {Screen} from '@/base/screen';
import {isRecord} from '@/base/shape';
import {useOneAtATime} from '@/base/useOneAtATime';
import {isEmailValid} from '@/base/validators';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import type {Employee} from '@/store/state/namespace';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {FormPage} from '@/ui/FormPage';
import {FormTextField} from '@/ui/FormTextField';
import {Saving} from '@/ui/Saving';
import {Gray} from '@/ui/tokens';

import {LeaveScreen} from '../../components/LeaveScreen';
import {saveEmployee} from '../../operations/saveEmployee';
import {useMayInCurrentNamespace} from '../../permission';
import {actionsEditEmployeePage} from '../../state/editEmployeePage';

const {setEditEmployeePage} = actionsEditEmployeePage;

type EmployeeDetails = Record<'name' | 'phone' | 'email', string>;
type ErrorMessages = Partial<EmployeeDetails>;

/**
 * `onUpdate` receives the saved fields so that the caller can refresh its own copy. It is
 * optional, and a save works without it.
 */
type EditorProps = {employeeDetail: Employee; onUpdate?: (saved: Partial<Employee>) => void};

/** Edits the contact details of an employee. The login stays as it is. */
const EditEmployeeDetail: Screen<Partial<EditorProps> | undefined> = ({route: {params}}) =>
  isRecord(params?.employeeDetail) ? (
    <Editor employeeDetail={params.employeeDetail} onUpdate={params.onUpdate} />
  ) : (
    <LeaveScreen />
  );

export default EditEmployeeDetail;

/**
 * Drives both the inputs and the check for changes. A further field also needs an entry in
 * `EmployeeDetails`, `detailsOf`, `findErrors` and `onSave`.
 */
const fields = [
  {field: 'name', label: 'editEmployee.editForm.name', input: {}},
  {field: 'phone', label: 'editEmployee.editForm.phone', input: {inputMode: 'tel'}},
  {field: 'email', label: 'editEmployee.editForm.email', input: {inputMode: 'email', autoCapitalize: 'none'}},
] as const;

/**
 * Serves as the baseline for changes and, as `toRequest`, as the shape of the request. Missing
 * values must become the same text here as in `onEditDetail` of `EditEmployee`.
 */
const detailsOf = ({name, phone, email}: Employee): EmployeeDetails => ({name, phone: phone ?? '', email: email ?? ''});

/** An unchanged phone number or email address isn't checked. */
async function findErrors({name, phone, email}: EmployeeDetails, atOpening: EmployeeDetails): Promise<ErrorMessages> {
  // The order matters: an empty or unchanged number ends the test early, so the asynchronous check
  // runs only for a newly typed one.
  const isPhoneValid = !phone || phone === atOpening.phone || (await isPhoneNumberValid(phone));
  const isEmailAccepted = !email || email === atOpening.email || isEmailValid(email);
  // A name made of spaces alone counts as missing. A field without an error gets `undefined`,
  // which `onSave` tests for.
  return {
    name: name.trim() ? undefined : t('editEmployee.editForm.required'),
    phone: isPhoneValid ? undefined : t('editEmployee.validation.phone'),
    email: isEmailAccepted ? undefined : t('editEmployee.validation.email'),
  };
}

/** The screen before this one (`EditEmployee`) has filled the fields in `editEmployeePage`. */
function Editor({employeeDetail, onUpdate}: EditorProps) {
  const dispatch = useAppDispatch();
  const form = useAppSelector(state => state.ui.editEmployeePage);
  const mayManage = useMayInCurrentNamespace('EMPLOYEE_EMPLOYEE');
  const guard = useRef<BackGuardHandle>(null);
  const leave = () => guard.current?.back();
  const formId = useId();

  const detailsAtOpening = detailsOf(employeeDetail);
  // Compares values, not keystrokes: changing "Ann" to "Anna" and back to "Ann" leaves the form
  // unchanged, and the guard off.
  const isChanged = fields.some(({field}) => form[field].value !== detailsAtOpening[field]);

  const [onSave, isSaving] = useOneAtATime(async () => {
    const edited = {name: form.name.value, phone: form.phone.value, email: form.email.value};
    const errors = await findErrors(edited, detailsAtOpening);
    // Dispatched before the return below, so the messages reach the fields even though the save
    // stops there.
    dispatch(
      setEditEmployeePage({
        name: {value: edited.name, errorMessage: errors.name},
        phone: {value: edited.phone, errorMessage: errors.phone},
        email: {value: edited.email, errorMessage: errors.email},
      }),
    );
    if (errors.name || errors.phone || errors.email) return;
    if (!mayManage) {
      dispatch(actionsAlert.tellNoEditPermission());
      return;
    }
    const [saved] = await execPromise(
      dispatch(saveEmployee({formId, opened: employeeDetail, edited, toRequest: detailsOf})),
    );
    if (!saved) return;
    // `saved` is spread last, so values from the response win over the typed ones. Fields it lacks
    // keep what the user typed.
    onUpdate?.({...edited, ...saved});
    // Leaves through the guard's own `back`. `employeeDetail` is still the old record, so after an
    // edit the form counts as changed and the guard is still enabled.
    leave();
  });

  return (
    <FormPage onPress={onSave} testID="editEmployeeDetail_save">
      <BackConfirmGuard ref={guard} enabled={isChanged} />
      {fields.map(({field, label, input}) => (
        <FormTextField
          key={field}
          {...input}
          $errorMessage={form[field].errorMessage}
          $label={t(label)}
          onChangeText={value => dispatch(setEditEmployeePage({[field]: {value, errorMessage: ''}}))}
          testID={`editEmployeeDetail_${field}`}
          value={form[field].value}
        />
      ))}
      <AppText color={Gray[550]}>{t('editEmployee.editForm.notice')}</AppText>
      <Saving visible={isSaving} />
    </FormPage>
  );
}
