import {PERMANENT_TIME} from '@/base/constants/dates';
import type {Business} from '@/store/business';
import {DeliveryStatusType, deliveryStatusOf, holidayOf} from './deliveryStatus';
import {hoursInForce, nextOpening, nextStart} from './openingHours';
import {describeStatus} from './statusText';

const MINUTE = 60_000;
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

/** When a closing ends that begins now, without a duration with the next hours. */
export const endOf = (duration: number | undefined, shop?: Business) =>
  duration === undefined
    ? (nextStart(hoursInForce(shop), new Date())?.getTime() ?? PERMANENT_TIME)
    : Date.now() + duration;

/** Until when staff or a holiday keep a shop closed. */
export function closedUntil(shop?: Business): number {
  const {allowedToPlaceOrder, forceClose, forceStatusEndAt} = shop?.deliveryStatus ?? {};
  if (allowedToPlaceOrder) return 0;
  if (forceClose) return forceStatusEndAt ?? endOf(undefined, shop);
  const {start = Infinity, end = Infinity} = holidayOf(shop);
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
  const next = followsHours ? nextOpening(hoursInForce(shop), new Date(until)) : undefined;
  return Math.max(until, next?.start.getTime() ?? 0) >= end - MINUTE;
}

/** The same, but some minutes don't count. */
export const staysNearlyClosed = (shop: Business | undefined, end: number) => staysClosed(shop, end - SOME_MINUTES);

/** Whether a closed shop opens at that time: some minutes sooner, or a moment later. */
export const isClosedUntil = (shop: Business, end: number) =>
  staysNearlyClosed(shop, end) && closedUntil(shop) <= end + 2 * MINUTE;
