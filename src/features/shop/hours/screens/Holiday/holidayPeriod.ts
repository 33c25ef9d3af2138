import {dateLib} from '@/i18n/dates';
import {getTemporaryClosePeriod, getTemporaryCloseTimes} from '@/shared/shop/deliveryStatus';
import {endOfBusinessDay, type TimeSlot} from '@/shared/shop/openingHours';
import type {Business} from '@/store/business';

export type Period = {start?: Date; end?: Date};

/** Calendar days: "2026-04-13". */
type Season = {startDate: string; endDate: string};

/** What the server gets: from the end of the day before the first one to that of the last, nights included. */
export const toServerPeriod = (start: Date, end: Date, hours: TimeSlot[]) => ({
  start: endOfBusinessDay(hours, dateLib(start).subtract(1, 'day').toDate()) + 1,
  end: endOfBusinessDay(hours, end),
});

/** The holiday that the shop has, unless it is over. */
export function currentHoliday(business: Business | undefined, now: Date): Period {
  const {start = now, end} = getTemporaryClosePeriod(business);
  return (getTemporaryCloseTimes(business).end ?? 0) > now.getTime() ? {start, end} : {};
}

/** Whether all days of the second one are days of the first. */
export const includesDays = (one: Period, other: Period) =>
  !dateLib(one.start).isAfter(other.start, 'day') && !dateLib(one.end).isBefore(other.end, 'day');

/** What is proposed for a season: its days, but none that has begun, where the app may put that right. */
export function seasonPeriod({startDate, endDate}: Season, isImproved: boolean, now: Date): Period {
  const toDate = (date: string) => {
    const day = dateLib(date, 'YYYY-MM-DD').toDate();
    const hasBegun = day < now;
    return isImproved && hasBegun ? now : day;
  };
  return {start: toDate(startDate), end: toDate(endDate)};
}
