import {PERMANENT_TIME} from '@/base/constants/dates';
import type {Business} from '@/store/business';
import {getClosingEnd} from './closingDuration';
import {DeliveryStatusType, deliveryStatusOf, getTemporaryCloseTimes} from './deliveryStatus';
import {currentOrNextOpening, getDeliveryHours} from './openingHours';
import {describeStatus} from './statusText';

// A *closing* is the time for which staff close a shop, by hand or for a holiday. Times are timestamps.

const MINUTE = 60_000;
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
  const isClosed = closingEnd > 0;
  const opensByHours = isClosed && shop?.businessSetting?.autoOpenCloseDelivery;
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
