import {dateLib} from '@/i18n/dates';

import {currentOrNextOpening, lastEndOfDay, openingsOf, type TimeSlot} from './openingHours';

// For some shops, a page asks staff whether the shop opens today: as normal, late, or not at all.

/**
 * The hours that the page asks about: the current or next ones, and later ones of the same day. `start` and `end` are
 * their first and last moment, moved to today if they are on a later day, since staff pick a time without a date.
 */
export type AskedHours = {slots: TimeSlot[]; start: Date; end: Date};

export function findAskedHours(hours: TimeSlot[], now: Date): AskedHours {
  const opening = currentOrNextOpening(hours, now);
  if (!opening) return {slots: [], start: now, end: now};
  const openings = openingsOf(hours, opening.start).filter(({start}) => start >= opening.start);
  const daysAhead = Math.max(0, dateLib(opening.start).startOf('day').diff(dateLib(now).startOf('day'), 'day'));
  const moveToToday = (date: Date) => dateLib(date).subtract(daysAhead, 'day').toDate();
  return {
    slots: openings.map(({slot}) => slot),
    start: moveToToday(opening.start),
    end: moveToToday(lastEndOfDay(hours, opening.start) ?? opening.end),
  };
}

type LateOpening = {closedFor: number} | {refusal: 'past' | 'unavailable'} | undefined;

/**
 * Returns for how many milliseconds the shop stays closed if it opens at the `picked` time. Otherwise returns why it
 * can't open then:
 * - "past": the time is over.
 * - "unavailable": the shop's hours are over by then.
 * - Undefined: staff haven't changed the time picker, which starts with `askedAt`, the time of the question.
 */
export function planLateOpening(picked: Date, {end}: AskedHours, askedAt: Date, now: Date): LateOpening {
  if (picked.getTime() === askedAt.getTime()) return undefined;
  // A picked time before `askedAt` means tomorrow, if the shop's hours last until then.
  const tomorrow = dateLib(picked).add(1, 'day').toDate();
  const opensAt = picked < askedAt && tomorrow <= end ? tomorrow : picked;
  if (opensAt < askedAt) return {refusal: 'past'};
  if (opensAt > end) return {refusal: 'unavailable'};
  return opensAt > now ? {closedFor: opensAt.getTime() - now.getTime()} : {refusal: 'past'};
}
