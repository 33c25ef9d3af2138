import {dateLib, formatDate} from '@/i18n/dates';
import type {Business} from '@/store/business';
import {useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';
import {useRestaurant} from '@/store/useRestaurant';
import {BusinessFeature, hasBusinessFeature} from './businessFeature';
import {
  businessDayOf,
  firstOpeningEndingAfter,
  getDeliveryHours,
  isToday,
  nextClosingTime,
  nextOpeningTime,
  type TimeSlot,
} from './openingHours';

export const DeliveryStatusType = {
  /** The menu isn't approved, or delivery is switched off. */
  Empty: 'EMPTY',
  ForceOpen: 'FORCE_OPEN',
  ForceClose: 'FORCE_CLOSE',
  /** Closed for some hours of today. */
  ForceHoliday: 'FORCE_HOLIDAY',
  /** Closed for whole days. */
  Holiday: 'HOLIDAY',
  /** A holiday without an end. */
  HolidayForever: 'HOLIDAY_FOREVER',
  Open: 'OPEN',
  Close: 'CLOSE',
} as const;

export type DeliveryStatusType = (typeof DeliveryStatusType)[keyof typeof DeliveryStatusType];

/** Background of all closed states. */
export const CLOSE_COLOR = '#C73B2E';

/** Returns the first and last moment of a temporary closing. The server sends -1 for none. */
export function getTemporaryCloseTimes(business?: Business): {start?: number; end?: number} {
  const {temporaryCloseStartDate, temporaryCloseEndDate} = business?.businessInformation ?? {};
  const read = (time?: number | null) => (time && time > 0 ? time : undefined);
  return {start: read(temporaryCloseStartDate), end: read(temporaryCloseEndDate)};
}

const MINUTE = 60_000;

/** Returns the first and last day of a temporary closing. It may end after midnight of the last day. */
export function getTemporaryCloseDays(business?: Business): {start?: Date; end?: Date} {
  const {start, end} = getTemporaryCloseTimes(business);
  return {
    start: start ? new Date(start) : undefined,
    // If a day's hours last until the next day's hours begin, such as at 08:00, a closing for the day may end at
    // 08:00:59. A minute earlier is still the closed day.
    end: end ? businessDayOf(getDeliveryHours(business), new Date(end - MINUTE)) : undefined,
  };
}

/** True for a temporary closing of some hours, not of whole days. Without an end, it must have begun today. */
export function isPartDayClose(business?: Business, now: Date = new Date()): boolean {
  const {start, end = now.getTime()} = getTemporaryCloseTimes(business);
  const isWithinOneDay = dateLib(end).isSame(start, 'day');
  const lastsUntilMidnight = end === dateLib(end).endOf('day').valueOf();
  return isWithinOneDay && !lastsUntilMidnight;
}

/** Returns whether a shop is open, and why. `selectDeliveryStatus` also checks whether delivery is switched off. */
export function deliveryStatusOf(business: Business, now: Date = new Date()): DeliveryStatusType {
  const {allowedToPlaceOrder, forceClose, forceOpen} = business.deliveryStatus ?? {};
  if (forceClose) return DeliveryStatusType.ForceClose;
  if (forceOpen) return DeliveryStatusType.ForceOpen;
  const {start, end} = getTemporaryCloseTimes(business);
  if (start && !end) return DeliveryStatusType.HolidayForever;
  if (start && end && start <= now.getTime() && now.getTime() <= end) {
    return isPartDayClose(business, now) ? DeliveryStatusType.ForceHoliday : DeliveryStatusType.Holiday;
  }
  return allowedToPlaceOrder ? DeliveryStatusType.Open : DeliveryStatusType.Close;
}

export function selectDeliveryStatus(state: RootState, business = state.restaurant.value): DeliveryStatusType {
  const isOrderingDisabled = hasBusinessFeature(state, BusinessFeature.DISABLE_DELIVERY_ORDERING);
  if (!business?.menuApproved || isOrderingDisabled) return DeliveryStatusType.Empty;
  return deliveryStatusOf(business);
}

/** `business`: the screen's shop by default. */
export function useDeliveryStatus(business?: Business) {
  const screenShop = useRestaurant();
  return useAppSelector(state => selectDeliveryStatus(state, business ?? screenShop));
}

/**
 * For up to this long after a shop has opened or closed by its hours, the app may still have the old status. If a shop
 * closes at 22:00, and the app still shows it as open at 22:05, the text has to say 22:00, not tomorrow's closing time.
 */
const MAX_STATUS_DELAY = 10 * MINUTE;

/** Returns when a closed shop opens, by its hours and its holiday. */
function findNextOpening(business: Business, hours: TimeSlot[], now: Date): Date | undefined {
  const nextStart = nextOpeningTime(hours, now);
  const {start = Infinity, end = 0} = getTemporaryCloseTimes(business);
  const isInHoliday = nextStart && nextStart.getTime() >= start && nextStart.getTime() <= end;
  if (!isInHoliday) return nextStart;
  // Find the first hours that end after the holiday. The hours of its last day may end at midnight, a millisecond after
  // the holiday. The shop doesn't open for this millisecond, so search from a minute later.
  const afterHoliday = firstOpeningEndingAfter(hours, new Date(end + MINUTE));
  return afterHoliday && new Date(Math.max(afterHoliday.start.getTime(), end));
}

/** Returns when a shop opens or closes by its hours, with the date unless it is today. */
function describeNextChange(business: Business, isOpen: boolean) {
  if (!business.businessSetting?.autoOpenCloseDelivery) return undefined;
  const hours = getDeliveryHours(business);
  const now = new Date(Date.now() - MAX_STATUS_DELAY);
  const change = isOpen ? nextClosingTime(hours, now) : findNextOpening(business, hours, now);
  return change && formatDate(change, isToday(hours, change) ? 'HH:mm' : 'D MMM HH:mm');
}

/**
 * Returns when a shop opens or closes by itself, as a text. Undefined if it doesn't follow its hours. `shop`: the
 * screen's by default.
 */
export function useNextOpenOrCloseTime(shop?: Business) {
  const screenShop = useRestaurant();
  const business = shop ?? screenShop;
  const allowedToPlaceOrder = Boolean(business?.deliveryStatus?.allowedToPlaceOrder);
  return {nextChange: business && describeNextChange(business, allowedToPlaceOrder), allowedToPlaceOrder};
}
