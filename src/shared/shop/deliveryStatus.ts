import {dateLib, formatDate} from '@/i18n/dates';
import type {Business} from '@/store/business';
import {useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';
import {useRestaurant} from '@/store/useRestaurant';
import {BusinessFeature, hasBusinessFeature} from './businessFeature';
import {getDeliveryHours, isToday, nextEnd, nextStart, openingAfter, type TimeSlot, tradingDayOf} from './openingHours';

export const DeliveryStatusType = {
  /** Nothing to show. */
  Empty: 'EMPTY',
  ForceOpen: 'FORCE_OPEN',
  ForceClose: 'FORCE_CLOSE',
  /** Closed for a part of today. */
  ForceHoliday: 'FORCE_HOLIDAY',
  Holiday: 'HOLIDAY',
  HolidayForever: 'HOLIDAY_FOREVER',
  Open: 'OPEN',
  Close: 'CLOSE',
} as const;

export type DeliveryStatusType = (typeof DeliveryStatusType)[keyof typeof DeliveryStatusType];

/** Behind every closed state. */
export const CLOSE_COLOR = '#C73B2E';

/** The first and the last moment of a temporary close. The server writes -1 where there is none. */
export function getTemporaryCloseTimes(business?: Business): {start?: number; end?: number} {
  const {temporaryCloseStartDate, temporaryCloseEndDate} = business?.businessInformation ?? {};
  const date = (value?: number | null) => (value && value > 0 ? value : undefined);
  return {start: date(temporaryCloseStartDate), end: date(temporaryCloseEndDate)};
}

const MINUTE = 60_000;

/** The days of a temporary close. Its last one may have a night, and end on the day after. */
export function getTemporaryClosePeriod(business?: Business): {start?: Date; end?: Date} {
  const {start, end} = getTemporaryCloseTimes(business);
  return {
    start: start ? new Date(start) : undefined,
    // Some were saved through the minute in which the next hours begin.
    end: end ? tradingDayOf(getDeliveryHours(business), new Date(end - MINUTE)) : undefined,
  };
}

/** Whether a temporary close is one of some hours, not of whole days. */
export function isPartDayClose(business?: Business, now: Date = new Date()): boolean {
  const {start, end = now.getTime()} = getTemporaryCloseTimes(business);
  return dateLib(end).isSame(start, 'day') && end !== dateLib(end).endOf('day').valueOf();
}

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

/** Of the screen's shop, unless another one is given. */
export function useDeliveryStatus(given?: Business) {
  const own = useRestaurant();
  return useAppSelector(state => selectDeliveryStatus(state, given ?? own));
}

/** The app may hear so much later that a shop has opened or closed: until then that is the change to come. */
const LATE = 10 * MINUTE;

/** When a closed shop opens. Hours that begin in a holiday don't count; those that run as it ends begin then. */
function nextStartOf(business: Business, hours: TimeSlot[], now: Date): Date | undefined {
  const next = nextStart(hours, now);
  const {start = Infinity, end = 0} = getTemporaryCloseTimes(business);
  if (!next || next.getTime() < start || next.getTime() > end) return next;
  // Who closes at midnight is closed by then, though the holiday ends a moment sooner.
  const opening = openingAfter(hours, new Date(end + MINUTE));
  return opening && new Date(Math.max(opening.start.getTime(), end));
}

/** Nothing for a shop that doesn't follow its hours. The day is named unless it is the present one, nights included. */
function nextChangeOf(business: Business, isOpen: boolean) {
  if (!business.businessSetting?.autoOpenCloseDelivery) return undefined;
  const hours = getDeliveryHours(business);
  const now = new Date(Date.now() - LATE);
  const change = isOpen ? nextEnd(hours, now) : nextStartOf(business, hours, now);
  return change && formatDate(change, isToday(hours, change) ? 'HH:mm' : 'D MMM HH:mm');
}

/** When delivery opens or closes by itself, as staff read it. */
export function useNextOpeningChange(given?: Business) {
  const own = useRestaurant();
  const business = given ?? own;
  const allowedToPlaceOrder = Boolean(business?.deliveryStatus?.allowedToPlaceOrder);
  return {nextChange: business && nextChangeOf(business, allowedToPlaceOrder), allowedToPlaceOrder};
}
