import {isPhoneNumberValid} from '@/base/phone';
import {isEmailValid} from '@/base/validators';
import {t} from '@/i18n/i18n';
import type {InviteEmployeeInput} from '@/services/graphql/types.generated';

import {getRealBranchIds} from '../../branches';
import type {AddEmployeePage} from '../../state/addEmployeePage';
import type {StaffRecord} from '../EmployeeAndRoleManage/staffRecords';

/** In the order on the screen. */
const fieldNames = ['name', 'phone', 'email', 'role', 'userPhone', 'userEmail', 'pin'] as const;
type FieldName = (typeof fieldNames)[number];

export const findInvalidField = (form: AddEmployeePage) => fieldNames.find(name => form[name].errorMessage);

/**
 * Returns the form with an error message for each invalid field. Errors from the server stay until the user edits the
 * field, except the error of the PIN.
 */
export async function validateForm(form: AddEmployeePage, hasPos: boolean): Promise<AddEmployeePage> {
  const {name, phone, email, userPhone, userEmail, role, pin, invitationType} = form;
  // The server checks the PIN again before the employee is saved.
  const result = {...form, pin: {value: pin.value}};
  if (invitationType === 'PIN') {
    // Without a login, these fields are hidden. Their old errors must not prevent saving.
    result.userPhone = {value: userPhone.value};
    result.userEmail = {value: userEmail.value};
  }
  const setError = (field: FieldName, errorMessage: string) =>
    Object.assign(result, {[field]: {value: form[field].value, errorMessage}});
  const invalidEmail = t('common.validationMessage.email');

  if (!name.value.trim()) setError('name', t('addEmployee.required.name'));
  if (phone.value && !(await isPhoneNumberValid(phone.value))) setError('phone', t('addEmployee.validation.phone'));
  if (email.value && !isEmailValid(email.value)) setError('email', invalidEmail);
  if (!role.value) setError('role', t('addEmployee.required.role'));
  if (invitationType === 'PHONE' && !(userPhone.value && (await isPhoneNumberValid(userPhone.value)))) {
    setError('userPhone', t('addEmployee.required.phone'));
  }
  if (invitationType === 'EMAIL' && !isEmailValid(userEmail.value)) setError('userEmail', invalidEmail);
  if (hasPos && !pin.value) setError('pin', t('addEmployee.required.pin'));
  return result;
}

/**
 * With the mode "POS", the request contains no login, so the server sends no invitation. `businessIds` are sorted:
 * `addEmployeeOnce` compares the request with records.
 */
export function toInvitation(form: AddEmployeePage, namespaceId: string): InviteEmployeeInput {
  const {name, phone, email, role, pin, mode, invitationType, userPhone, userEmail, businessIds} = form;
  return {
    name: name.value,
    phone: phone.value,
    email: email.value,
    namespaceId,
    roleId: role.value?.id,
    businessIds: getRealBranchIds(businessIds.value.map(({id}) => id)).sort(),
    pin: pin.value,
    ...(mode === 'ALL' && {
      userPhone: invitationType === 'PHONE' ? userPhone.value : '',
      userEmail: invitationType === 'EMAIL' ? userEmail.value : '',
      invitationType,
    }),
  };
}

/** Returns a phone number without the country code of Thailand or the leading 0: the server may return either form. */
const withoutPrefix = (phone?: string | null) => phone?.replace(/\D/g, '').replace(/^(66|0)/, '');

export function hasSameLogin(
  record: StaffRecord,
  {invitationType, userPhone, userEmail}: InviteEmployeeInput,
): boolean {
  if (invitationType === 'PHONE') return withoutPrefix(record.userPhone) === withoutPrefix(userPhone);
  return invitationType === 'EMAIL' && record.userEmail?.toLowerCase() === userEmail?.toLowerCase();
}
