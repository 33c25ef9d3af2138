import type {Dayjs} from 'dayjs';

import {DAYS} from '@/base/constants/dates';
import {dateLib} from '@/i18n/dates';
import type {Business} from '@/store/business';

// A shop has *time slots* for each weekday. Two slots that meet at midnight can be a single *opening*, such as from
// 18:00 to 02:00.

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

/** From "18:00" to "02:00" lasts until the next day. From "00:00" to "23:59" is all day. */
export type TimeSlot = {day: (typeof DAYS)[number]; from: string; to: string};

export type Opening = {slot: TimeSlot; start: Date; end: Date};

export function getDeliveryHours(business?: Business): TimeSlot[] {
  const {deliveryHours, workingHours} = business?.businessInformation ?? {};
  return deliveryHours?.length ? deliveryHours : (workingHours ?? []);
}

function atTime(day: Dayjs, time: string) {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return day.hour(hours).minute(minutes);
}

/**
 * Returns the time slots from two days ago to a week ahead. A slot of 24 hours that began two days ago at 23:59 lasts
 * until yesterday at 23:59, so today's first slot may continue it.
 */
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
 * Joins an evening with the time slot that follows at midnight:
 * - 18:00–24:00 and 00:00–02:00 become 18:00–02:00
 * - 18:00–03:00 and 00:00–02:00 become 18:00–03:00
 * - 18:00–24:00 and 00:00–23:59 stay separate: a slot that lasts past noon belongs to the next day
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

/** Returns when the next time slot begins. At midnight, this may be the rest of the evening, not a new opening. */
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

/** Returns the current time slot, or else the next one of the same day. */
export function findOpeningSlot(hours: TimeSlot[], date: Date): TimeSlot | undefined {
  const opening = currentOrNextOpening(hours, date);
  if (!opening) return undefined;
  const hasBegun = opening.start <= date;
  return hasBegun || dateLib(opening.start).isSame(date, 'day') ? opening.slot : undefined;
}
