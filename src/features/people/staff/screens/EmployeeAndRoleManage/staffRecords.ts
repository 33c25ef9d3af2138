import {formatPhoneCountryCode} from '@/base/phoneNumber';
import {t} from '@/i18n/i18n';
import type {Employee, PendingEmployee} from '@/store/state/namespace';

import type {BranchEntry} from '../../branches';

export type StaffRecord = Employee | PendingEmployee;

export const isTEmployee = (record: StaffRecord): record is Employee => 'userId' in record && Boolean(record.userId);

export const isTPendingEmployee = (record: StaffRecord): record is PendingEmployee =>
  'id' in record && Boolean(record.id);

/** Whoever has a PIN alone can't work where there is no terminal. */
export function isStaffDisabled({userEmail, userPhone, businesses}: StaffRecord, shops: BranchEntry[]): boolean {
  if (userEmail || userPhone) return false;
  return businesses.data.every(({businessId}) => shops.find(({id}) => id === businessId)?.posEnabled === false);
}

/** "Siam(Branch 2), Asok": where somebody works. */
export const branchNames = ({businesses}: StaffRecord) =>
  businesses.data
    .map(({businessName, businessBranch}) => businessName + (businessBranch ? `(${businessBranch})` : ''))
    .join(', ');

/** Where the link of an open invitation is; nothing for one that went nowhere. */
export function verificationMessage({userEmail, userPhone}: PendingEmployee): string | undefined {
  if (userEmail) return t('employee.verification.userEmail', {value: userEmail});
  return userPhone ? t('employee.verification.userPhone', {value: formatPhoneCountryCode(userPhone)}) : undefined;
}
