import {PERMANENT_TIME} from '@/base/constants/dates';
import {formatDate} from '@/i18n/dates';
import type {Business} from '@/store/business';
import {DeliveryStatusType, deliveryStatusOf, getTemporaryCloseTimes} from './deliveryStatus';
import {
  addClosureMargin,
  businessDayOf,
  currentOrNextOpening,
  endOfBusinessDay,
  getDeliveryHours,
  lastEndOfDay,
  nextOpeningTime,
  nextSlotStart,
} from './openingHours';
import {describeStatus, until} from './statusText';

// A *closing* is the time for which staff close a shop, by hand or for a holiday. Times are timestamps. Durations are
// in milliseconds.

const SECOND = 1000;
const MINUTE = 60 * SECOND;
/** Smaller differences between closings don't count, since the clocks of devices differ. */
const TOLERANCE = 10 * MINUTE;

const closedByStaff = new Set<DeliveryStatusType>([
  DeliveryStatusType.ForceClose,
  DeliveryStatusType.ForceHoliday,
  DeliveryStatusType.Holiday,
  DeliveryStatusType.HolidayForever,
]);

export type ClosingText = ReturnType<typeof describeStatus>;

/** Returns the text about a closing by staff. Undefined for shops that are open, or closed by their hours. */
export function describeClosing(business: Business) {
  const status = deliveryStatusOf(business);
  return closedByStaff.has(status) ? describeStatus(business, status) : undefined;
}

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

/**
 * Returns the duration to send for a closing until `end`. Without a duration, the server opens the shop when its next
 * time slot begins. If that isn't too early, returns undefined.
 */
function requiredDuration(end: number | undefined, shop?: Business) {
  const defaultEnd = nextSlotStart(getDeliveryHours(shop), new Date())?.getTime();
  const wouldOpenTooEarly = end && defaultEnd && defaultEnd < end;
  return wouldOpenTooEarly ? end - Date.now() : undefined;
}

/** Returns the duration to send for a closing for the rest of today, or undefined if the server needs none. */
export const durationForToday = (shop?: Business) => requiredDuration(endOfToday(shop), shop);

/**
 * Returns the duration to send for a closing until the shop's next hours. Only defined if this evening goes on in
 * another time slot at midnight, since the server would open the shop then.
 */
export const durationUntilNextHours = (shop?: Business) =>
  requiredDuration(nextOpeningTime(getDeliveryHours(shop), new Date())?.getTime(), shop);

/** Returns when a closing ends that begins now. Without a duration, it lasts until the next hours. */
export const getClosingEnd = (duration: number | undefined, shop?: Business) =>
  duration === undefined
    ? (nextOpeningTime(getDeliveryHours(shop), new Date())?.getTime() ?? PERMANENT_TIME)
    : Date.now() + duration;

/** Returns until when staff or a holiday keep a shop closed. 0 if neither does. */
export function closedUntil(shop?: Business): number {
  const {allowedToPlaceOrder, forceClose, forceStatusEndAt} = shop?.deliveryStatus ?? {};
  if (allowedToPlaceOrder) return 0;
  if (forceClose) return forceStatusEndAt ?? getClosingEnd(undefined, shop);
  const {start = Infinity, end = Infinity} = getTemporaryCloseTimes(shop);
  return start <= Date.now() ? end : 0;
}

/** True if the shop stays closed until staff open it, or confirm that it opens today. */
export const waitsForStaff = (shop?: Business) =>
  Boolean(shop?.businessSetting?.showPopupManualOpen) || closedUntil(shop) >= PERMANENT_TIME;

/**
 * True if a shop that staff or a holiday have closed doesn't open before `time`. Its hours may begin later than the
 * closing ends.
 */
export function staysClosedUntil(shop: Business | undefined, time: number) {
  const closingEnd = closedUntil(shop);
  const opensByHours = closingEnd > 0 && shop?.businessSetting?.autoOpenCloseDelivery;
  const nextHours = opensByHours ? currentOrNextOpening(getDeliveryHours(shop), new Date(closingEnd)) : undefined;
  const opensAt = Math.max(closingEnd, nextHours?.start.getTime() ?? 0);
  return opensAt >= time - MINUTE;
}

/** Like `staysClosedUntil`, but the shop may open up to 10 minutes earlier. */
export const staysNearlyClosedUntil = (shop: Business | undefined, time: number) =>
  staysClosedUntil(shop, time - TOLERANCE);

/**
 * True if a closing ends as staff expect: the shop opens 10 minutes before `time` at the earliest, and the closing ends
 * 2 minutes after `time` at the latest.
 */
export const opensAround = (shop: Business, time: number) =>
  staysNearlyClosedUntil(shop, time) && closedUntil(shop) <= time + 2 * MINUTE;
