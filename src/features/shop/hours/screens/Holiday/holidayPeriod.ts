import {dateLib} from '@/i18n/dates';
import {getTemporaryClosePeriod, getTemporaryCloseTimes} from '@/shared/shop/deliveryStatus';
import {endOfBusinessDay, type TimeSlot} from '@/shared/shop/openingHours';
import type {Business} from '@/store/business';

export type Period = {start?: Date; end?: Date};

/** Both days are texts such as "2026-04-13". */
type Season = {startDate: string; endDate: string};

/** Returns the times for the server. A shop's day ends after its last hours, which may be after midnight. */
export const toServerPeriod = (start: Date, end: Date, hours: TimeSlot[]) => ({
  start: endOfBusinessDay(hours, dateLib(start).subtract(1, 'day').toDate()) + 1,
  end: endOfBusinessDay(hours, end),
});

/** Returns the holiday of a shop. Empty if it has none, or if the holiday is over. */
export function currentHoliday(business: Business | undefined, now: Date): Period {
  const {start = now, end} = getTemporaryClosePeriod(business);
  return (getTemporaryCloseTimes(business).end ?? 0) > now.getTime() ? {start, end} : {};
}

/** True if the first period includes all days of the other. */
export const includesDays = (one: Period, other: Period) =>
  !dateLib(one.start).isAfter(other.start, 'day') && !dateLib(one.end).isBefore(other.end, 'day');

/**
 * Returns the days that the form suggests for a season. With `isImproved`, days that have begun are replaced by today.
 */
export function seasonPeriod({startDate, endDate}: Season, isImproved: boolean, now: Date): Period {
  const toDate = (date: string) => {
    const day = dateLib(date, 'YYYY-MM-DD').toDate();
    const hasBegun = day < now;
    return isImproved && hasBegun ? now : day;
  };
  return {start: toDate(startDate), end: toDate(endDate)};
}
