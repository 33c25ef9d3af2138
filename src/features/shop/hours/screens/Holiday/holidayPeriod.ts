import {dateLib} from '@/i18n/dates';
import {holidayOf} from '@/shared/shop/deliveryStatus';
import type {Business} from '@/store/business';

export type Period = {start?: Date; end?: Date};

/** Calendar days: "2026-04-13". */
type Season = {startDate: string; endDate: string};

/** What the server gets: from the first moment of the first day to the last one of the last. */
export const wholeDays = (start: Date, end: Date) => ({
  start: dateLib(start).startOf('day').valueOf(),
  end: dateLib(end).endOf('day').valueOf(),
});

/** The holiday that the shop has, unless it is over. */
export function currentHoliday(business: Business | undefined, now: Date): Period {
  const {start, end} = holidayOf(business);
  return end && end > now.getTime() ? {start: start ? new Date(start) : now, end: new Date(end)} : {};
}

/** What is proposed for a season: its days, but none that has begun, where the app may put that right. */
export function seasonPeriod({startDate, endDate}: Season, isImproved: boolean, now: Date): Period {
  const day = (date: string) => {
    const begin = dateLib(date, 'YYYY-MM-DD').toDate();
    return isImproved && begin < now ? now : begin;
  };
  return {start: day(startDate), end: day(endDate)};
}
