import {getRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';

import type {Business} from './business';
import type {RootState} from './types';

type Day = string | number;

/** True also on the first and on the last day. */
const isBetweenDays = (day: Day | Date, from: Day, to: Day) => dateLib(day).isBetween(from, to, 'day', '[]');

/** True if the shop has set a temporary closing that covers a part of the holiday. */
export function closesInHoliday(business?: Business, holiday?: {startDate: string; endDate: string}): boolean {
  const {temporaryCloseStartDate: closesAt, temporaryCloseEndDate: opensAt} = business?.businessInformation ?? {};
  // The server sends -1 for a shop without a temporary closing.
  if (!closesAt || closesAt < 0 || !opensAt || opensAt < 0 || !holiday) return false;
  // A closing that ends in the morning of the first holiday was for the night before.
  const firstNoon = dateLib(holiday.startDate).hour(12);
  const endsBefore = firstNoon.isAfter(opensAt);
  const beginsAfter = dateLib(closesAt).isAfter(holiday.endDate, 'day');
  return !endsBefore && !beginsAfter;
}

/** True if the shop should be asked whether it closes on the coming holiday, and hasn't answered yet. */
export function isHolidayQuestionOpen(state: RootState, businessId: number): boolean {
  const {isHolidayPopupEnable, popupStart, popupEnd, holidayName} = getRemoteConfigValue('holidayPopup');
  return (
    isHolidayPopupEnable &&
    isBetweenDays(new Date(), popupStart, popupEnd) &&
    state.restaurant.value?.menuApproved === true &&
    state.storage.holidayKey[holidayName]?.[businessId] !== false
  );
}

/** Like `isHolidayQuestionOpen` for the managed shop, but false if the shop already has a closing for the holiday. */
export function shouldShowHolidayPopup(state: RootState): boolean {
  const business = state.restaurant.value;
  if (!business?.businessInformation?.id) return false;
  return (
    isHolidayQuestionOpen(state, business.businessInformation.id) &&
    !closesInHoliday(business, getRemoteConfigValue('holidayPopup').defaultDate)
  );
}
