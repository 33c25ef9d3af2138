import type {Dayjs} from 'dayjs';

import {DAYS} from '@/base/constants/dates';
import {dateLib} from '@/i18n/dates';
import type {Business} from '@/store/business';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {RootState} from '@/store/types';

// A shop has *time slots* for each weekday. Two slots that meet at midnight can be a single *opening*, such as from
// 18:00 to 02:00. A *business day* ends with the last opening that begins on the day, so it may end after midnight.

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const DAY = 24 * 60 * MINUTE;
/** A closing for a day lasts this much longer than the day's hours, since the clocks of devices differ. */
const CLOSING_MARGIN = 30 * MINUTE;

/** From "18:00" to "02:00" lasts until the next day. From "00:00" to "23:59" is all day. */
export type TimeSlot = {day: (typeof DAYS)[number]; from: string; to: string};

export type Opening = {slot: TimeSlot; start: Date; end: Date};

export function getDeliveryHours(business?: Business): TimeSlot[] {
  const {deliveryHours, workingHours} = business?.businessInformation ?? {};
  return deliveryHours?.length ? deliveryHours : (workingHours ?? []);
}

/** True if the user has to confirm that the shop opens today. Only asks users who have the permission to answer. */
export const needsOpeningConfirmation = (state: RootState, business = state.restaurant.value): boolean =>
  Boolean(business?.businessSetting?.showPopupManualOpen) &&
  getDeliveryHours(business).length > 0 &&
  hasPermissionInNamespace(state, 'BIZINFO_MANAGE_DELIVERY_STATUS');

function atTime(day: Dayjs, time: string) {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return day.hour(hours).minute(minutes);
}

/** Returns the time slots from two days ago, whose nights may still run, to a week ahead. */
const slotsAround = (hours: TimeSlot[], now: Date): Opening[] =>
  [-2, -1, 0, 1, 2, 3, 4, 5, 6, 7, 8]
    .flatMap(offset => {
      const day = dateLib(now).startOf('day').add(offset, 'day');
      return hours
        .filter(slot => slot.day === DAYS[day.day()])
        .map(slot => {
          const start = atTime(day, slot.from);
          const end = atTime(day, slot.to);
          return {slot, start: start.toDate(), end: (end.isAfter(start) ? end : end.add(1, 'day')).toDate()};
        });
    })
    .sort((one, other) => one.start.getTime() - other.start.getTime());

/**
 * True if `next` begins right after `end`. "23:59" is the last minute that hours can name, so it is followed by
 * "00:00".
 */
const isWithoutBreak = (end: Date, next: Opening) => next.start.getTime() <= end.getTime() + MINUTE;

/**
 * Joins an evening with the time slot that follows at midnight. A slot that lasts past noon belongs to the next day, so
 * it stays separate, and the evening ends at midnight.
 */
function joinAtMidnight(evening: Opening, next: Opening): Opening[] {
  const lastsPastNoon = next.end.getTime() - next.start.getTime() > DAY / 2;
  if (lastsPastNoon) {
    const beforeMidnight = next.start.getTime() - MINUTE;
    return [{...evening, end: new Date(Math.min(evening.end.getTime(), beforeMidnight))}, next];
  }
  const isWithinEvening = next.end <= evening.end;
  if (isWithinEvening) return [evening];
  return [{slot: {...evening.slot, to: next.slot.to}, start: evening.start, end: next.end}];
}

/** Like `slotsAround`, but a night of two time slots is one opening. */
function openingsAround(hours: TimeSlot[], now: Date): Opening[] {
  const openings: Opening[] = [];
  for (const next of slotsAround(hours, now)) {
    const evening = openings.at(-1);
    if (evening && next.slot.from === '00:00' && isWithoutBreak(evening.end, next)) {
      openings.pop();
      openings.push(...joinAtMidnight(evening, next));
    } else {
      openings.push(next);
    }
  }
  return openings;
}

/** Returns the opening with the first start, or end, after `now`. */
function findFirst(openings: Opening[], edge: 'start' | 'end', now: Date): Opening | undefined {
  const ahead = openings.filter(opening => opening[edge] > now);
  return ahead.sort((one, other) => one[edge].getTime() - other[edge].getTime())[0];
}

export const currentOrNextOpening = (hours: TimeSlot[], now: Date) => findFirst(openingsAround(hours, now), 'end', now);

export const nextOpeningTime = (hours: TimeSlot[], now: Date) =>
  findFirst(openingsAround(hours, now), 'start', now)?.start;

/** Like `currentOrNextOpening`. But if openings overlap, returns the first to begin, not the first to end. */
export const firstOpeningEndingAfter = (hours: TimeSlot[], moment: Date) =>
  openingsAround(hours, moment).find(({end}) => end > moment);

/** Returns when the next time slot begins. A slot that begins at midnight may only continue the evening. */
export const nextSlotStart = (hours: TimeSlot[], now: Date) => findFirst(slotsAround(hours, now), 'start', now)?.start;

/** Returns when an open shop closes. Undefined if it never does. */
export function nextClosingTime(hours: TimeSlot[], now: Date): Date | undefined {
  const openings = openingsAround(hours, now);
  let end = findFirst(openings, 'end', now)?.end;
  if (!end) return undefined;
  for (const next of openings) {
    if (isWithoutBreak(end, next) && next.end > end) end = next.end;
  }
  const closesWithinWeek = end.getTime() - now.getTime() <= 7 * DAY;
  return closesWithinWeek ? end : undefined;
}

/** Returns the openings that begin on a day. */
export const openingsOf = (hours: TimeSlot[], day: Date) =>
  openingsAround(hours, day).filter(({start}) => dateLib(start).isSame(day, 'day'));

/** Returns the end of the last hours that begin on a day. It may be after midnight. */
export const lastEndOfDay = (hours: TimeSlot[], day: Date): Date | undefined =>
  openingsOf(hours, day)
    .map(({end}) => end)
    // Some shops have time slots within others.
    .reduce<Date | undefined>((latest, end) => (latest && latest > end ? latest : end), undefined);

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
  if (!lastEnd || lastEnd.getTime() <= endOfDay + 1) return endOfDay;
  return Math.min(dateLib(lastEnd).endOf('minute').valueOf(), nextStartAfter(hours, lastEnd) - 1);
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
export function isToday(hours: TimeSlot[], moment: Date): boolean {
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
  return lastEnd && Math.abs(end.getTime() - lastEnd.getTime() - CLOSING_MARGIN) < 2 * MINUTE ? lastEnd : end;
}

/** Returns the current time slot, or else the next one of the same day. */
export function findOpeningSlot(hours: TimeSlot[], date: Date): TimeSlot | undefined {
  const opening = currentOrNextOpening(hours, date);
  return opening && (opening.start <= date || dateLib(opening.start).isSame(date, 'day')) ? opening.slot : undefined;
}
