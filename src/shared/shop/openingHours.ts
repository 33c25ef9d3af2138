import type {Dayjs} from 'dayjs';

import {DAYS} from '@/base/constants/dates';
import {dateLib} from '@/i18n/dates';
import type {Business} from '@/store/business';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {RootState} from '@/store/types';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const DAY = 24 * 60 * MINUTE;
/** A closing for a day ends so much later than the day's last hours, since the clocks of devices differ. */
const CLOSING_MARGIN = 30 * MINUTE;

/**
 * One opening period of a weekday, such as "18:00" to "02:00". If `to` isn't later than `from`, it is a time of the next
 * day. "00:00" to "23:59" is open all day.
 */
export type TimeSlot = {day: (typeof DAYS)[number]; from: string; to: string};

/** A time slot on a certain date. */
export type Opening = {slot: TimeSlot; start: Date; end: Date};

/** Returns the hours in which the shop takes delivery orders. */
export function getDeliveryHours(business?: Business): TimeSlot[] {
  const {deliveryHours, workingHours} = business?.businessInformation ?? {};
  return deliveryHours?.length ? deliveryHours : (workingHours ?? []);
}

/**
 * True if the user has to confirm that the shop opens today. Users without the permission aren't asked: they couldn't
 * answer, and would never get past the question.
 */
export const needsOpeningConfirmation = (state: RootState, business = state.restaurant.value): boolean =>
  Boolean(business?.businessSetting?.showPopupManualOpen) &&
  getDeliveryHours(business).length > 0 &&
  hasPermissionInNamespace(state, 'BIZINFO_MANAGE_DELIVERY_STATUS');

function at(day: Dayjs, time: string) {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return day.hour(hours).minute(minutes);
}

/**
 * Returns all time slots around a moment, in order: from two days before, whose nights may still run, to more than a week
 * ahead.
 */
const slotsAround = (hours: TimeSlot[], now: Date): Opening[] =>
  [-2, -1, 0, 1, 2, 3, 4, 5, 6, 7, 8]
    .flatMap(offset => {
      const day = dateLib(now).startOf('day').add(offset, 'day');
      return hours
        .filter(slot => slot.day === DAYS[day.day()])
        .map(slot => {
          const start = at(day, slot.from);
          const end = at(day, slot.to);
          return {slot, start: start.toDate(), end: (end.isAfter(start) ? end : end.add(1, 'day')).toDate()};
        });
    })
    .sort((one, other) => one.start.getTime() - other.start.getTime());

/** True if `next` begins without a break after `end`. "23:59" to "00:00" is no break: hours can't name a later minute. */
const isWithoutBreak = (end: Date, next: Opening) => next.start.getTime() <= end.getTime() + MINUTE;

/** Joins the hours of an evening with a time slot that goes on at midnight. */
function joinAtMidnight(evening: Opening, next: Opening): Opening[] {
  const isNextDay = next.end.getTime() - next.start.getTime() > DAY / 2;
  if (isNextDay) {
    // These hours last past noon, so they belong to the next day. The evening ends at midnight.
    const end = new Date(Math.min(evening.end.getTime(), next.start.getTime() - MINUTE));
    return [{...evening, end}, next];
  }
  if (next.end <= evening.end) return [evening];
  return [{slot: {...evening.slot, to: next.slot.to}, start: evening.start, end: next.end}];
}

/** Returns the same as `slotsAround`, but a night is one opening, even if it consists of two slots that join at midnight. */
function openingsAround(hours: TimeSlot[], now: Date): Opening[] {
  const openings: Opening[] = [];
  for (const next of slotsAround(hours, now)) {
    const evening = openings.at(-1);
    if (evening && next.slot.from === '00:00' && isWithoutBreak(evening.end, next)) {
      openings.splice(-1, 1, ...joinAtMidnight(evening, next));
    } else {
      openings.push(next);
    }
  }
  return openings;
}

/** Returns the opening whose start, or end, is the first after `now`. */
function findFirst(openings: Opening[], edge: 'start' | 'end', now: Date): Opening | undefined {
  const ahead = openings.filter(opening => opening[edge] > now);
  return ahead.sort((one, other) => one[edge].getTime() - other[edge].getTime())[0];
}

/** Returns the opening that runs now, or else the next one. */
export const currentOrNextOpening = (hours: TimeSlot[], now: Date) => findFirst(openingsAround(hours, now), 'end', now);

/** Returns when the shop opens next. */
export const nextOpeningTime = (hours: TimeSlot[], now: Date) =>
  findFirst(openingsAround(hours, now), 'start', now)?.start;

/** Returns the earliest opening that ends after a moment. It may have begun before. */
export const openingAfter = (hours: TimeSlot[], moment: Date) =>
  openingsAround(hours, moment).find(({end}) => end > moment);

/** Returns when the next time slot begins. The shop may be open already: a slot at midnight can continue an evening. */
export const nextSlotStart = (hours: TimeSlot[], now: Date) => findFirst(slotsAround(hours, now), 'start', now)?.start;

/** Returns when an open shop closes next. Undefined if it is always open. */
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

/** Returns when the last hours end that begin on a day. That may be after midnight. */
export const lastEndOfDay = (hours: TimeSlot[], day: Date): Date | undefined =>
  openingsOf(hours, day)
    .map(({end}) => end)
    // The last one isn't always the latest: some shops have time slots within others.
    .reduce<Date | undefined>((latest, end) => (latest && latest > end ? latest : end), undefined);

/** Returns when the next hours begin after the end of a day's last hours. They may begin in the same minute. */
const nextStartAfter = (hours: TimeSlot[], lastEnd: Date) =>
  nextOpeningTime(hours, new Date(lastEnd.getTime() - 1))?.getTime() ?? Number.POSITIVE_INFINITY;

/**
 * Returns the last moment of a shop's day, as a timestamp: midnight, or the end of the hours that go on after midnight. It is
 * always before the next hours.
 */
export function endOfBusinessDay(hours: TimeSlot[], day: Date): number {
  const endOfDay = dateLib(day).endOf('day').valueOf();
  const lastEnd = lastEndOfDay(hours, day);
  // Hours until "00:00" end one millisecond after the day, and don't go on after midnight.
  if (!lastEnd || lastEnd.getTime() <= endOfDay + 1) return endOfDay;
  return Math.min(dateLib(lastEnd).endOf('minute').valueOf(), nextStartAfter(hours, lastEnd) - 1);
}

/**
 * Returns the day that staff mean by "today" at a moment. After midnight it is still the day before, until the next hours
 * are nearer than the end of the last ones.
 */
export function tradingDayOf(hours: TimeSlot[], moment: Date): Date {
  const today = dateLib(moment).startOf('day');
  const yesterday = today.subtract(1, 'day').toDate();
  const lastEnd = lastEndOfDay(hours, yesterday)?.getTime() ?? Number.NEGATIVE_INFINITY;
  const nextStart = openingsOf(hours, moment)[0]?.start ?? today.endOf('day').toDate();
  const isNearerToYesterday = moment.getTime() - lastEnd < nextStart.getTime() - moment.getTime();
  return isNearerToYesterday ? yesterday : today.toDate();
}

/** True if a moment belongs to today, or to its night after midnight. Then staff understand its time without a date. */
export function isToday(hours: TimeSlot[], moment: Date): boolean {
  return dateLib(moment).isToday() || dateLib(tradingDayOf(hours, moment)).isSame(tradingDayOf(hours, new Date()));
}

/**
 * Returns when a closing for a day ends, as a timestamp: half an hour after the day's last hours, but before the next hours.
 * `lastEnd`: the end of the last hours.
 */
export const addClosingMargin = (hours: TimeSlot[], lastEnd: Date) =>
  Math.min(lastEnd.getTime() + CLOSING_MARGIN, nextStartAfter(hours, lastEnd) - SECOND);

/** Returns the end of a closing as staff read it: without the margin of `addClosingMargin`, if it has one. */
export function removeClosingMargin(hours: TimeSlot[], end: Date): Date {
  const lastEnd = lastEndOfDay(hours, tradingDayOf(hours, end));
  return lastEnd && Math.abs(end.getTime() - lastEnd.getTime() - CLOSING_MARGIN) < 2 * MINUTE ? lastEnd : end;
}

/** Returns the time slot that runs at a moment, or else the next one of the same day. */
export function findOpeningSlot(hours: TimeSlot[], date: Date): TimeSlot | undefined {
  const opening = currentOrNextOpening(hours, date);
  return opening && (opening.start <= date || dateLib(opening.start).isSame(date, 'day')) ? opening.slot : undefined;
}
