import {dateLib} from '@/i18n/dates';
import {endOfBusinessDay} from '@/shared/shop/businessDay';
import {getTemporaryCloseDays, getTemporaryCloseTimes} from '@/shared/shop/deliveryStatus';
import type {TimeSlot} from '@/shared/shop/openingHours';
import type {Business} from '@/store/business';

export type Period = {start?: Date; end?: Date};

/** Both days are texts such as "2026-04-13". */
type PublicHoliday = {startDate: string; endDate: string};

/**
 * Returns the first and last moment of a holiday, as the server stores it. If the shop is open after midnight, each day
 * begins and ends later.
 */
export const toServerPeriod = (start: Date, end: Date, hours: TimeSlot[]) => ({
  start: endOfBusinessDay(hours, dateLib(start).subtract(1, 'day').toDate()) + 1,
  end: endOfBusinessDay(hours, end),
});

/** Returns the first and last day of the shop's holiday, unless it is over. */
export function getCurrentHoliday(business: Business | undefined, now: Date): Required<Period> | undefined {
  const {start = now, end} = getTemporaryCloseDays(business);
  const isOver = (getTemporaryCloseTimes(business).end ?? 0) <= now.getTime();
  return end && !isOver ? {start, end} : undefined;
}

/** True if the first period includes all days of the other. */
export const includesDays = (one: Period, other: Period) =>
  !dateLib(one.start).isAfter(other.start, 'day') && !dateLib(one.end).isBefore(other.end, 'day');

/** Returns the days of a public holiday. With `noPastDays`, days that have begun are replaced by today. */
export function toPeriod({startDate, endDate}: PublicHoliday, noPastDays: boolean, now: Date): Period {
  const toDate = (text: string) => {
    const day = dateLib(text, 'YYYY-MM-DD').toDate();
    const hasBegun = day < now;
    return noPastDays && hasBegun ? now : day;
  };
  return {start: toDate(startDate), end: toDate(endDate)};
}
