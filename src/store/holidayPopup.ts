import {getRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';

import type {Business} from './business';
import type {RootState} from './types';

type Day = string | number;

/** True if `day` lies between the two days, or is one of them. */
const isBetweenDays = (day: Day | Date, from: Day, to: Day) => dateLib(day).isBetween(from, to, 'day', '[]');

/** True if the shop has a temporary closing during the holiday. */
export function closesInHoliday(business?: Business, holiday?: {startDate: string; endDate: string}): boolean {
  const {temporaryCloseStartDate: start, temporaryCloseEndDate: end} = business?.businessInformation ?? {};
  // -1 stands for no day. A closing without an end doesn't count here.
  if (!start || start < 0 || !end || end < 0 || !holiday) return false;
  // A closing that ends before noon of the first holiday was only for the night before, so it doesn't count.
  const firstNoon = dateLib(holiday.startDate).hour(12);
  const endsBefore = firstNoon.isAfter(end);
  const beginsAfter = dateLib(start).isAfter(holiday.endDate, 'day');
  return !endsBefore && !beginsAfter;
}

/** True if staff should be asked whether the managed shop closes on the coming holiday. `businessId`: its id. */
export function isHolidayQuestionOpen(state: RootState, businessId: number): boolean {
  const {isHolidayPopupEnable, popupStart, popupEnd, holidayName} = getRemoteConfigValue('holidayPopup');
  const isTimeToAsk = isHolidayPopupEnable && isBetweenDays(new Date(), popupStart, popupEnd);
  const isMenuApproved = state.restaurant.value?.menuApproved === true;
  if (!isTimeToAsk || !isMenuApproved) return false;
  const mayAskAgain = state.storage.holidayKey[holidayName]?.[businessId];
  return mayAskAgain !== false;
}

/** Like `isHolidayQuestionOpen`, but false if the managed shop already closes during the holiday. */
export function shouldShowHolidayPopup(state: RootState): boolean {
  const business = state.restaurant.value;
  if (!business?.businessInformation?.id) return false;
  return (
    isHolidayQuestionOpen(state, business.businessInformation.id) &&
    !closesInHoliday(business, getRemoteConfigValue('holidayPopup').defaultDate)
  );
}
