import type {Dayjs} from 'dayjs';

import {DAYS} from '@/base/constants/dates';
import {dateLib} from '@/i18n/dates';
import type {Business} from '@/store/business';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {RootState} from '@/store/types';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const DAY = 24 * 60 * MINUTE;
/** How much longer than its last hours a shop stays closed for a day: the clocks of devices differ. */
const SPARE = 30 * MINUTE;

/** One opening period of a weekday. `to` may lie on the next day; "00:00" to "23:59" is open all day. */
export type TimeSlot = {day: (typeof DAYS)[number]; from: string; to: string};

/** A slot on a date. */
export type Opening = {slot: TimeSlot; start: Date; end: Date};

/** The hours in which delivery orders are taken. */
export function getDeliveryHours(business?: Business): TimeSlot[] {
  const {deliveryHours, workingHours} = business?.businessInformation ?? {};
  return deliveryHours?.length ? deliveryHours : (workingHours ?? []);
}

/** Whether the user has still to say that the shop opens today. Who may not would never get past the question. */
export const needsOpeningConfirmation = (state: RootState, business = state.restaurant.value): boolean =>
  Boolean(business?.businessSetting?.showPopupManualOpen) &&
  getDeliveryHours(business).length > 0 &&
  hasPermissionInNamespace(state, 'BIZINFO_MANAGE_DELIVERY_STATUS');

function at(day: Dayjs, time: string) {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return day.hour(hours).minute(minutes);
}

/** Every slot around a moment: from those of two days ago, whose night may still run, to more than a week ahead. */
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

/** "23:59" is the last minute that hours can name: who closes then is open through it. */
const reaches = (end: Date, next: Opening) => next.start.getTime() <= end.getTime() + MINUTE;

/**
 * The same, but a night is one opening, also where it stands in two slots that join at midnight. A slot that goes on past
 * noon is that day's own, and ends the night before.
 */
const openingsAround = (hours: TimeSlot[], now: Date) =>
  slotsAround(hours, now).reduce<Opening[]>((openings, next) => {
    const evening = openings.at(-1);
    if (!evening || next.slot.from !== '00:00' || !reaches(evening.end, next)) return [...openings, next];
    const earlier = openings.slice(0, -1);
    if (next.end.getTime() - next.start.getTime() > DAY / 2) {
      const end = new Date(Math.min(evening.end.getTime(), next.start.getTime() - MINUTE));
      return [...earlier, {...evening, end}, next];
    }
    if (next.end <= evening.end) return openings;
    return [...earlier, {slot: {...evening.slot, to: next.slot.to}, start: evening.start, end: next.end}];
  }, []);

function earliest(openings: Opening[], edge: 'start' | 'end', now: Date): Opening | undefined {
  const ahead = openings.filter(opening => opening[edge] > now);
  return ahead.sort((one, other) => one[edge].getTime() - other[edge].getTime())[0];
}

/** The opening that runs now, or the next one. */
export const currentOrNextOpening = (hours: TimeSlot[], now: Date) => earliest(openingsAround(hours, now), 'end', now);

/** When a shop opens next. */
export const nextStart = (hours: TimeSlot[], now: Date) => earliest(openingsAround(hours, now), 'start', now)?.start;

/** The earliest hours after a moment. They may run by then. */
export const openingAfter = (hours: TimeSlot[], moment: Date) =>
  openingsAround(hours, moment).find(({end}) => end > moment);

/** When the next slot begins, though it may only go on with a night. */
export const nextSlotStart = (hours: TimeSlot[], now: Date) => earliest(slotsAround(hours, now), 'start', now)?.start;

/** When an open shop closes next: nothing for one that never does. */
export function nextEnd(hours: TimeSlot[], now: Date): Date | undefined {
  const openings = openingsAround(hours, now);
  const first = earliest(openings, 'end', now)?.end;
  const end = first && openings.reduce((end, next) => (reaches(end, next) && next.end > end ? next.end : end), first);
  return end && end.getTime() - now.getTime() <= 7 * DAY ? end : undefined;
}

/** The openings that begin on a day. */
export const openingsOf = (hours: TimeSlot[], day: Date) =>
  openingsAround(hours, day).filter(({start}) => dateLib(start).isSame(day, 'day'));

/** When the last hours end that begin on a day, maybe after midnight. Some shops have slots within others. */
export const lastEndOfDay = (hours: TimeSlot[], day: Date): Date | undefined =>
  openingsOf(hours, day)
    .map(({end}) => end)
    .reduce<Date | undefined>((last, end) => (last && last > end ? last : end), undefined);

/** When the next hours begin after the last ones of a day, maybe in the minute in which those end. */
const startAfter = (hours: TimeSlot[], last: Date) =>
  nextStart(hours, new Date(last.getTime() - 1))?.getTime() ?? Number.POSITIVE_INFINITY;

/** The last moment of a shop's day: at midnight, or when its night is over. It doesn't reach into the next hours. */
export function endOfBusinessDay(hours: TimeSlot[], day: Date): number {
  const midnight = dateLib(day).endOf('day').valueOf();
  const last = lastEndOfDay(hours, day);
  // Who closes at 00:00 has no night.
  if (!last || last.getTime() <= midnight + 1) return midnight;
  return Math.min(dateLib(last).endOf('minute').valueOf(), startAfter(hours, last) - 1);
}

/** The day that people mean at a moment: after midnight the one before, until the next hours are nearer than its last. */
export function tradingDayOf(hours: TimeSlot[], moment: Date): Date {
  const today = dateLib(moment).startOf('day');
  const yesterday = today.subtract(1, 'day').toDate();
  const end = lastEndOfDay(hours, yesterday)?.getTime() ?? Number.NEGATIVE_INFINITY;
  const next = openingsOf(hours, moment)[0]?.start ?? today.endOf('day').toDate();
  return moment.getTime() - end < next.getTime() - moment.getTime() ? yesterday : today.toDate();
}

/** Whether people need no date to understand when that is: today, or in its night. */
export function isToday(hours: TimeSlot[], moment: Date): boolean {
  return dateLib(moment).isToday() || dateLib(tradingDayOf(hours, moment)).isSame(tradingDayOf(hours, new Date()));
}

/** When a closing ends that lasts for a day's hours, to the last of them. It doesn't reach into the next ones. */
export const addClosingMargin = (hours: TimeSlot[], last: Date) =>
  Math.min(last.getTime() + SPARE, startAfter(hours, last) - SECOND);

/** What staff read of the end of a closing: that of the hours for which it was meant. */
export function removeClosingMargin(hours: TimeSlot[], end: Date): Date {
  const last = lastEndOfDay(hours, tradingDayOf(hours, end));
  return last && Math.abs(end.getTime() - last.getTime() - SPARE) < 2 * MINUTE ? last : end;
}

/** The opening of a date's day that runs at that time, or the next one of the day. */
export function findOpeningSlot(hours: TimeSlot[], date: Date): TimeSlot | undefined {
  const opening = currentOrNextOpening(hours, date);
  return opening && (opening.start <= date || dateLib(opening.start).isSame(date, 'day')) ? opening.slot : undefined;
}
