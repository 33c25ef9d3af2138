import {dateLib} from '@/i18n/dates';
import type {Business} from '@/store/business';
import {useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';
import {useRestaurant} from '@/store/useRestaurant';
import {businessDayOf} from './businessDay';
import {BusinessFeature, hasBusinessFeature} from './businessFeature';
import {getDeliveryHours} from './openingHours';

export const DeliveryStatusType = {
  /** The menu isn't approved, or delivery is switched off. */
  Empty: 'EMPTY',
  ForceOpen: 'FORCE_OPEN',
  ForceClose: 'FORCE_CLOSE',
  /** Staff have closed the shop for a holiday of some hours, see `isPartDayClose`. */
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
    // If a day's hours last until 07:59, and the next hours begin at 08:00, a closing for the day ends at 07:59:59.
    // This counts as the next day, but a minute earlier is still the closed day.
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
