import {dateLib} from '@/i18n/dates';
import {lastEndOfDay, nextOpeningTime, openingsOf, type TimeSlot} from './openingHours';

// A shop's *business day* ends with the last opening that begins on the day, so it may end after midnight.

const SECOND = 1000;
const MINUTE = 60 * SECOND;
/** A closing for a day lasts this much longer than the day's hours, since the clocks of devices differ. */
const CLOSING_MARGIN = 30 * MINUTE;

/**
 * Returns the start of the next hours after `lastEnd`. They may begin exactly at `lastEnd`, so the search begins a
 * millisecond earlier.
 */
const nextStartAfter = (hours: TimeSlot[], lastEnd: Date) =>
  nextOpeningTime(hours, new Date(lastEnd.getTime() - 1))?.getTime() ?? Number.POSITIVE_INFINITY;

/** Returns the end of a business day: midnight, or the end of hours that go on after it, but before the next hours. */
export function endOfBusinessDay(hours: TimeSlot[], day: Date): number {
  const endOfDay = dateLib(day).endOf('day').valueOf();
  const lastEnd = lastEndOfDay(hours, day);
  // Hours until "00:00" end one millisecond after the day.
  const lastsIntoNextDay = lastEnd && lastEnd.getTime() > endOfDay + 1;
  if (!lastsIntoNextDay) return endOfDay;
  const endOfLastMinute = dateLib(lastEnd).endOf('minute').valueOf();
  return Math.min(endOfLastMinute, nextStartAfter(hours, lastEnd) - 1);
}

/**
 * Returns the business day that staff call "today" at a moment. After midnight, this is still the day before, until the
 * start of the next hours is nearer than the end of the last hours.
 */
export function businessDayOf(hours: TimeSlot[], moment: Date): Date {
  const today = dateLib(moment).startOf('day');
  const yesterday = today.subtract(1, 'day').toDate();
  const lastEnd = lastEndOfDay(hours, yesterday)?.getTime() ?? Number.NEGATIVE_INFINITY;
  const nextStart = openingsOf(hours, moment)[0]?.start ?? today.endOf('day').toDate();
  const isNearerToYesterday = moment.getTime() - lastEnd < nextStart.getTime() - moment.getTime();
  return isNearerToYesterday ? yesterday : today.toDate();
}

/** True if a time needs no date: it is today, or in the night after it. */
export function isTodayOrTonight(hours: TimeSlot[], moment: Date): boolean {
  return dateLib(moment).isToday() || dateLib(businessDayOf(hours, moment)).isSame(businessDayOf(hours, new Date()));
}

/**
 * Returns when a closing for a day ends: half an hour after `lastEnd`, the end of the day's hours, but before the next
 * hours begin.
 */
export const addClosureMargin = (hours: TimeSlot[], lastEnd: Date) =>
  Math.min(lastEnd.getTime() + CLOSING_MARGIN, nextStartAfter(hours, lastEnd) - SECOND);

/** Returns the end of a closing as staff read it, without the margin that `addClosureMargin` has added. */
export function removeClosureMargin(hours: TimeSlot[], end: Date): Date {
  const lastEnd = lastEndOfDay(hours, businessDayOf(hours, end));
  if (!lastEnd) return end;
  const margin = end.getTime() - lastEnd.getTime();
  const hasClosureMargin = Math.abs(margin - CLOSING_MARGIN) < 2 * MINUTE;
  return hasClosureMargin ? lastEnd : end;
}
