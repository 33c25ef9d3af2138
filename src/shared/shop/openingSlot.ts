import {dateLib} from '@/i18n/dates';

import {currentOrNextOpening, lastEndOfDay, openingsOf, type TimeSlot} from './openingHours';

/**
 * The hours for which the app asks whether the shop opens. `slots`: the current and later ones of a day. If that isn't
 * today, `start` and `end` are moved to today.
 */
export type OpeningSlot = {slots: TimeSlot[]; start: Date; end: Date};

export function slotOfToday(hours: TimeSlot[], now: Date): OpeningSlot {
  const opening = currentOrNextOpening(hours, now);
  if (!opening) return {slots: [], start: now, end: now};
  const daysAhead = Math.max(0, dateLib(opening.start).startOf('day').diff(dateLib(now).startOf('day'), 'day'));
  const moveToToday = (date: Date) => dateLib(date).subtract(daysAhead, 'day').toDate();
  const slots = openingsOf(hours, opening.start).flatMap(({slot, start}) => (start < opening.start ? [] : [slot]));
  return {
    slots,
    start: moveToToday(opening.start),
    end: moveToToday(lastEndOfDay(hours, opening.start) ?? opening.end),
  };
}

type Result = {duration: number} | {refusal: 'past' | 'unavailable'} | undefined;

/**
 * Returns how long the shop stays closed if it opens at the `picked` time, or why that isn't possible. Undefined if the
 * picker still has its first value, `askedAt`.
 */
export function getLateOpening(picked: Date, {end}: OpeningSlot, askedAt: Date, now: Date): Result {
  if (picked.getTime() === askedAt.getTime()) return undefined;
  // An earlier time is meant for after midnight, if the hours last that long.
  const tomorrow = dateLib(picked).add(1, 'day').toDate();
  const opensAt = picked < askedAt && tomorrow <= end ? tomorrow : picked;
  if (opensAt < askedAt) return {refusal: 'past'};
  if (opensAt > end) return {refusal: 'unavailable'};
  return opensAt > now ? {duration: opensAt.getTime() - now.getTime()} : {refusal: 'past'};
}
