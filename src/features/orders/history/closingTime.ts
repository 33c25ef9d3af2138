import {dateLib} from '@/i18n/dates';
import {currentOrNextOpening, findOpeningSlot, getDeliveryHours} from '@/shared/shop/openingHours';
import type {Business} from '@/store/business';

const HALF_HOUR = 30 * 60_000;

/** When the shop's current opening ends, maybe after midnight, or its next one of today. */
export function getCloseTime(business: Business, now = new Date()): Date | undefined {
  const hours = getDeliveryHours(business);
  return findOpeningSlot(hours, now) && currentOrNextOpening(hours, now)?.end;
}

/** The half hours at which the shop can open again before it closes for the day; never sooner than in a minute. */
export function getReopeningTimes(closeTime: Date, now = new Date()): Date[] {
  const hour = dateLib(now).startOf('hour').valueOf();
  const minute = now.getMinutes();
  const isHalfHourNext = minute > 0 && minute < 30;
  const first = hour + (isHalfHourNext ? HALF_HOUR : 2 * HALF_HOUR);
  const count = Math.max(0, Math.floor((closeTime.getTime() - first) / HALF_HOUR) + 1);
  return Array.from({length: count}, (_, index) => new Date(first + index * HALF_HOUR));
}
