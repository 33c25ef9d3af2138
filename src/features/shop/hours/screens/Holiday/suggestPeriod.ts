import {getRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';
import {getTemporaryCloseDays, getTemporaryCloseTimes} from '@/shared/shop/deliveryStatus';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {closesInHoliday} from '@/store/holidayPopup';

import type {Period} from './holidayPeriod';
import {isPopupImproved} from './isPopupImproved';

/** Returns the first and last day of the shop's holiday, unless it is over. */
function getCurrentHoliday(business: Business | undefined, now: Date): Required<Period> | undefined {
  const {start = now, end} = getTemporaryCloseDays(business);
  const isOver = (getTemporaryCloseTimes(business).end ?? 0) <= now.getTime();
  return end && !isOver ? {start, end} : undefined;
}

/** Both days are texts such as "2026-04-13". */
type PublicHoliday = {startDate: string; endDate: string};

/** Returns the days of a public holiday. With the improved popup, today replaces days that have begun. */
function toPeriod({startDate, endDate}: PublicHoliday, now: Date): Period {
  const noPastDays = isPopupImproved();
  const toDate = (text: string) => {
    const day = dateLib(text, 'YYYY-MM-DD').toDate();
    const hasBegun = day < now;
    return noPastDays && hasBegun ? now : day;
  };
  return {start: toDate(startDate), end: toDate(endDate)};
}

type Suggestion = {
  period: Period;
  /** The shop's present holiday, if the public holiday would replace it. A shop has only one holiday. */
  replacedHoliday?: Required<Period>;
};

type Options = {noBackButton?: boolean; fromHolidayPopup?: boolean};

/** Returns the days that the form shows at first: the public holiday, the shop's present holiday, today, or none. */
export function suggestPeriod({noBackButton, fromHolidayPopup}: Options): Suggestion {
  const now = new Date();
  const shop = getStore().getState().restaurant.value;
  const shopHoliday = getCurrentHoliday(shop, now);
  const publicHoliday = fromHolidayPopup ? getRemoteConfigValue('holidayPopup').defaultDate : undefined;
  const isPublicHolidayMissing = publicHoliday && !(shopHoliday && closesInHoliday(shop, publicHoliday));
  if (isPublicHolidayMissing) return {period: toPeriod(publicHoliday, now), replacedHoliday: shopHoliday};
  if (shopHoliday) return {period: shopHoliday};
  return {period: noBackButton ? {start: now} : {}};
}
