import {PERMANENT_TIME} from '@/base/constants/dates';
import {formatDate} from '@/i18n/dates';
import type {Business} from '@/store/business';
import {addClosureMargin, businessDayOf, endOfBusinessDay} from './businessDay';
import {getDeliveryHours, lastEndOfDay, nextOpeningTime, nextSlotStart} from './openingHours';
import {until} from './statusText';

// How long a closing lasts that begins now. Times are timestamps. Durations are in milliseconds.
// If the app sends no duration, the server opens the shop when its next time slot begins. This can be too early: two
// slots that meet at midnight are the same hours for staff.

const SECOND = 1000;

/** Returns "until …" with the start of the shop's next hours. */
export const untilNextHours = (shop?: Business) =>
  until(formatDate(nextOpeningTime(getDeliveryHours(shop), new Date()), 'D MMM HH:mm'));

/**
 * Returns when a closing for a whole day ends: with the day, or half an hour after its last hours if that is later.
 * Always at least a second before the next hours.
 */
export function endOfClosedDay(shop: Business | undefined, day: Date): number {
  const hours = getDeliveryHours(shop);
  const endOfDay = endOfBusinessDay(hours, day) - SECOND;
  const lastHoursEnd = lastEndOfDay(hours, day);
  return lastHoursEnd ? Math.max(endOfDay, addClosureMargin(hours, lastHoursEnd)) : endOfDay;
}

const endOfToday = (shop?: Business) => endOfClosedDay(shop, businessDayOf(getDeliveryHours(shop), new Date()));

/** True if the shop has more hours today. Then a closing until the next hours doesn't last for the rest of the day. */
export const opensAgainToday = (shop?: Business) =>
  (nextOpeningTime(getDeliveryHours(shop), new Date())?.getTime() ?? PERMANENT_TIME) < endOfToday(shop);

/** Returns the duration to send for a closing until `end`. Undefined if the server wouldn't open the shop too early. */
function requiredDuration(end: number | undefined, shop?: Business) {
  const defaultEnd = nextSlotStart(getDeliveryHours(shop), new Date())?.getTime();
  const wouldOpenTooEarly = end && defaultEnd && defaultEnd < end;
  return wouldOpenTooEarly ? end - Date.now() : undefined;
}

/** Returns the duration to send for a closing for the rest of today. Undefined if the server needs none. */
export const durationForToday = (shop?: Business) => requiredDuration(endOfToday(shop), shop);

/**
 * Returns the duration to send for a closing until the shop's next hours. Undefined unless the present hours go on in
 * another time slot at midnight.
 */
export const durationUntilNextHours = (shop?: Business) =>
  requiredDuration(nextOpeningTime(getDeliveryHours(shop), new Date())?.getTime(), shop);

/** Returns when a closing ends that begins now. Without a duration, it lasts until the next hours. */
export const getClosingEnd = (duration: number | undefined, shop?: Business) =>
  duration === undefined
    ? (nextOpeningTime(getDeliveryHours(shop), new Date())?.getTime() ?? PERMANENT_TIME)
    : Date.now() + duration;
