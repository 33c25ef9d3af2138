import {formatDate} from '@/i18n/dates';
import type {Business} from '@/store/business';
import {useRestaurant} from '@/store/useRestaurant';
import {isTodayOrTonight} from './businessDay';
import {getTemporaryCloseTimes} from './deliveryStatus';
import {
  firstOpeningEndingAfter,
  getDeliveryHours,
  nextClosingTime,
  nextOpeningTime,
  type TimeSlot,
} from './openingHours';

const MINUTE = 60_000;

/**
 * For up to this long after a shop has opened or closed by its hours, the app may still have the old status. If a shop
 * closes at 22:00, and the app still shows it as open at 22:05, the text has to say 22:00, not tomorrow's closing time.
 */
const MAX_STATUS_DELAY = 10 * MINUTE;

/** Returns when a closed shop opens, by its hours and its holiday. */
function findNextOpening(business: Business, hours: TimeSlot[], now: Date): Date | undefined {
  const nextStart = nextOpeningTime(hours, now);
  const {start, end} = getTemporaryCloseTimes(business);
  if (!nextStart || !start || !end) return nextStart;
  const isInHoliday = start <= nextStart.getTime() && nextStart.getTime() <= end;
  if (!isInHoliday) return nextStart;
  // Find the first hours that end after the holiday. The hours of its last day may end at midnight, a millisecond after
  // the holiday. The shop doesn't open for this millisecond, so search from a minute later.
  const hoursAfterHoliday = firstOpeningEndingAfter(hours, new Date(end + MINUTE));
  return hoursAfterHoliday && new Date(Math.max(hoursAfterHoliday.start.getTime(), end));
}

/** Returns when a shop opens or closes by its hours, with the date unless it is today. */
function describeNextChange(business: Business, isOpen: boolean) {
  if (!business.businessSetting?.autoOpenCloseDelivery) return undefined;
  const hours = getDeliveryHours(business);
  const now = new Date(Date.now() - MAX_STATUS_DELAY);
  const change = isOpen ? nextClosingTime(hours, now) : findNextOpening(business, hours, now);
  return change && formatDate(change, isTodayOrTonight(hours, change) ? 'HH:mm' : 'D MMM HH:mm');
}

/**
 * Returns when a shop opens or closes by itself, as a text. Undefined if it doesn't follow its hours. `shop`: the
 * screen's by default.
 */
export function useOpeningStatus(shop?: Business) {
  const screenShop = useRestaurant();
  const business = shop ?? screenShop;
  const allowedToPlaceOrder = Boolean(business?.deliveryStatus?.allowedToPlaceOrder);
  return {nextChange: business && describeNextChange(business, allowedToPlaceOrder), allowedToPlaceOrder};
}
