import {dateLib} from '@/i18n/dates';
import {endOfBusinessDay} from '@/shared/shop/businessDay';
import type {TimeSlot} from '@/shared/shop/openingHours';

export type Period = {start?: Date; end?: Date};

/**
 * Returns the first and last moment of a holiday, as the server stores it. If the shop is open after midnight, each day
 * begins and ends later.
 */
export const toServerPeriod = (start: Date, end: Date, hours: TimeSlot[]) => ({
  start: endOfBusinessDay(hours, dateLib(start).subtract(1, 'day').toDate()) + 1,
  end: endOfBusinessDay(hours, end),
});

/** Returns the chosen last day, or the first day if that is later or no last day is chosen. */
export function getLastDay({start, end}: Period): Date | undefined {
  if (!start) return end;
  return end && end > start ? end : start;
}

/** True if the first period includes all days of the other. */
export const includesDays = (one: Period, other: Period) =>
  !dateLib(one.start).isAfter(other.start, 'day') && !dateLib(one.end).isBefore(other.end, 'day');
