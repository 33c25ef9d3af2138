import {dateLib} from '@/i18n/dates';
import {currentOrNextOpening, findOpeningSlot, getDeliveryHours} from '@/shared/shop/openingHours';
import type {Business} from '@/store/business';

const HALF_HOUR_MS = 30 * 60_000;

/** Returns when the shop's current or next hours of today end. Undefined if it has no more hours today. */
export function getCloseTime(business: Business, now = new Date()): Date | undefined {
  const hours = getDeliveryHours(business);
  const hasHoursToday = findOpeningSlot(hours, now) !== undefined;
  return hasHoursToday ? currentOrNextOpening(hours, now)?.end : undefined;
}

/**
 * Returns the times from which staff choose when the shop opens again: each full and half hour until `closeTime`. The
 * first choice is the next full or half hour. Only at a full hour, such as 10:00, it is a whole hour later, 11:00.
 */
export function getReopeningTimes(closeTime: Date, now = new Date()): Date[] {
  const hour = dateLib(now).startOf('hour').valueOf();
  const minute = now.getMinutes();
  const isHalfHourNext = minute > 0 && minute < 30;
  const first = hour + (isHalfHourNext ? HALF_HOUR_MS : 2 * HALF_HOUR_MS);
  const count = Math.max(0, Math.floor((closeTime.getTime() - first) / HALF_HOUR_MS) + 1);
  return Array.from({length: count}, (_, index) => new Date(first + index * HALF_HOUR_MS));
}
