import {PERMANENT_TIME} from '@/base/constants/dates';
import {formatDate} from '@/i18n/dates';
import type {Business} from '@/store/business';
import {DeliveryStatusType, deliveryStatusOf, getTemporaryCloseTimes} from './deliveryStatus';
import {
  addClosingMargin,
  currentOrNextOpening,
  endOfBusinessDay,
  getDeliveryHours,
  lastEndOfDay,
  nextSlotStart,
  nextStart,
  tradingDayOf,
} from './openingHours';
import {describeStatus, until} from './statusText';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
/** Nobody minds those, and the clocks of devices differ by as much. */
const SOME_MINUTES = 10 * MINUTE;

const closings = new Set<DeliveryStatusType>([
  DeliveryStatusType.ForceClose,
  DeliveryStatusType.ForceHoliday,
  DeliveryStatusType.Holiday,
  DeliveryStatusType.HolidayForever,
]);

export type Closing = ReturnType<typeof describeStatus>;

/** What staff read of a shop that somebody has closed, until when included. */
export function describeClosing(business: Business) {
  const status = deliveryStatusOf(business);
  return closings.has(status) ? describeStatus(business, status) : undefined;
}

/** Until when a shop is closed that closes until its next hours. */
export const untilNextHours = (shop?: Business) =>
  until(formatDate(nextStart(getDeliveryHours(shop), new Date()), 'D MMM HH:mm'));

/** Until when a shop is closed that staff close for a day, with its night. */
export function endOfClosedDay(shop: Business | undefined, day: Date): number {
  const hours = getDeliveryHours(shop);
  const last = lastEndOfDay(hours, day);
  return Math.max(endOfBusinessDay(hours, day) - SECOND, last ? addClosingMargin(hours, last) : 0);
}

const endOfToday = (shop?: Business) => endOfClosedDay(shop, tradingDayOf(getDeliveryHours(shop), new Date()));

/** Whether a shop that closes until its next hours is only closed for a break. */
export const opensAgainToday = (shop?: Business) =>
  (nextStart(getDeliveryHours(shop), new Date())?.getTime() ?? PERMANENT_TIME) < endOfToday(shop);

/** Nothing where the server does it without a duration: it closes a shop until the next slot of its hours begins. */
function lengthUntil(end: number | undefined, shop?: Business) {
  const next = nextSlotStart(getDeliveryHours(shop), new Date())?.getTime();
  return end && next && next < end ? end - Date.now() : undefined;
}

/** How long staff close a shop for today. Nothing where it opens on another day only: it closes until then. */
export const restOfToday = (shop?: Business) => lengthUntil(endOfToday(shop), shop);

/** How long a shop closes until its next hours. Nothing unless its night goes on in a slot of its own. */
export const restOfNight = (shop?: Business) =>
  lengthUntil(nextStart(getDeliveryHours(shop), new Date())?.getTime(), shop);

/** When a closing ends that begins now, without a duration with the next hours. */
export const endOf = (duration: number | undefined, shop?: Business) =>
  duration === undefined
    ? (nextStart(getDeliveryHours(shop), new Date())?.getTime() ?? PERMANENT_TIME)
    : Date.now() + duration;

/** Until when staff or a holiday keep a shop closed. */
export function closedUntil(shop?: Business): number {
  const {allowedToPlaceOrder, forceClose, forceStatusEndAt} = shop?.deliveryStatus ?? {};
  if (allowedToPlaceOrder) return 0;
  if (forceClose) return forceStatusEndAt ?? endOf(undefined, shop);
  const {start = Infinity, end = Infinity} = getTemporaryCloseTimes(shop);
  return start <= Date.now() ? end : 0;
}

/** Whether it stays closed until its staff open it, or say when it opens. */
export const waitsForStaff = (shop?: Business) =>
  Boolean(shop?.businessSetting?.showPopupManualOpen) || closedUntil(shop) >= PERMANENT_TIME;

/**
 * Whether a shop that staff or a holiday keep closed stays so until then, to the minute. After them its hours may do
 * that.
 */
export function staysClosed(shop: Business | undefined, end: number) {
  const until = closedUntil(shop);
  const followsHours = until > 0 && shop?.businessSetting?.autoOpenCloseDelivery;
  const next = followsHours ? currentOrNextOpening(getDeliveryHours(shop), new Date(until)) : undefined;
  return Math.max(until, next?.start.getTime() ?? 0) >= end - MINUTE;
}

/** The same, but some minutes don't count. */
export const staysNearlyClosed = (shop: Business | undefined, end: number) => staysClosed(shop, end - SOME_MINUTES);

/** Whether a closed shop opens at that time: some minutes sooner, or a moment later. */
export const isClosedUntil = (shop: Business, end: number) =>
  staysNearlyClosed(shop, end) && closedUntil(shop) <= end + 2 * MINUTE;
