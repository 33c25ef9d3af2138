import {getRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';

import type {Business} from './business';
import type {RootState} from './types';

type Day = string | number;

/** Both ends count. */
const isBetweenDays = (day: Day | Date, from: Day, to: Day) => dateLib(day).isBetween(from, to, 'day', '[]');

/** Whether a business is closed on a day of the holiday. A closing that ends before its first noon was for the night before. */
export function closesInHoliday(business?: Business, holiday?: {startDate: string; endDate: string}): boolean {
  const {temporaryCloseStartDate: from, temporaryCloseEndDate: to} = business?.businessInformation ?? {};
  // -1 stands for none.
  if (!from || from < 0 || !to || to < 0 || !holiday) return false;
  const noon = dateLib(holiday.startDate).hour(12);
  return !noon.isAfter(to) && !dateLib(from).isAfter(holiday.endDate, 'day');
}

/** Whether to ask about the holiday: it is near, the menu is approved, and this business hasn't answered yet. */
export function isHolidayQuestionOpen(state: RootState, businessId: number): boolean {
  const {isHolidayPopupEnable, popupStart, popupEnd, holidayName} = getRemoteConfigValue('holidayPopup');
  return (
    isHolidayPopupEnable &&
    isBetweenDays(new Date(), popupStart, popupEnd) &&
    state.restaurant.value?.menuApproved === true &&
    state.storage.holidayKey[holidayName]?.[businessId] !== false
  );
}

/** The same, but a business that closes during the holiday isn't asked. */
export function shouldShowHolidayPopup(state: RootState): boolean {
  const business = state.restaurant.value;
  if (!business?.businessInformation?.id) return false;
  return (
    isHolidayQuestionOpen(state, business.businessInformation.id) &&
    !closesInHoliday(business, getRemoteConfigValue('holidayPopup').defaultDate)
  );
}
