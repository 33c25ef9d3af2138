import {formatPhoneCountryCode} from '@/base/phoneNumber';
import {t} from '@/i18n/i18n';
import type {Employee, PendingEmployee} from '@/store/state/namespace';

import type {BranchEntry} from '../../branches';

export type StaffRecord = Employee | PendingEmployee;

export const isTEmployee = (record: StaffRecord): record is Employee => 'userId' in record && Boolean(record.userId);

export const isTPendingEmployee = (record: StaffRecord): record is PendingEmployee =>
  'id' in record && Boolean(record.id);

/** True if an employee has only a PIN, and all the employee's shops are known to have no terminal. */
export function hasOnlyUselessPin({userEmail, userPhone, businesses}: StaffRecord, shops: BranchEntry[]): boolean {
  if (userEmail || userPhone) return false;
  return businesses.data.every(({businessId}) => shops.find(({id}) => id === businessId)?.posEnabled === false);
}

/** Such as "Siam(Branch 2), Asok". */
export const branchNames = ({businesses}: StaffRecord) =>
  businesses.data
    .map(({businessName, businessBranch}) => businessName + (businessBranch ? `(${businessBranch})` : ''))
    .join(', ');

/** Says where the invitation was sent. Undefined if it has no address. */
export function verificationMessage({userEmail, userPhone}: PendingEmployee): string | undefined {
  if (userEmail) return t('employee.verification.userEmail', {value: userEmail});
  return userPhone ? t('employee.verification.userPhone', {value: formatPhoneCountryCode(userPhone)}) : undefined;
}
