import {dateLib} from '@/i18n/dates';

import {currentOrNextOpening, lastEndOfDay, openingsOf, type TimeSlot} from './openingHours';

/**
 * Today's hours as the prompt asks about them, from those that run or come next. A day that is over gives times that have
 * passed.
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
 * How long the shop stays closed when it opens at the picked time of today; nothing for a picker that was left as it
 * came up. The server gets a length: it counts from the press, not from when the question came up.
 */
export function openLate(picked: Date, {end}: OpeningSlot, askedAt: Date, now: Date): Result {
  if (picked.getTime() === askedAt.getTime()) return undefined;
  // After midnight of an opening that runs into the next day.
  const tomorrow = dateLib(picked).add(1, 'day').toDate();
  const opensAt = picked < askedAt && tomorrow <= end ? tomorrow : picked;
  if (opensAt < askedAt) return {refusal: 'past'};
  if (opensAt > end) return {refusal: 'unavailable'};
  return opensAt > now ? {duration: opensAt.getTime() - now.getTime()} : {refusal: 'past'};
}
