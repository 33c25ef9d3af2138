import type {ConfigType} from 'dayjs';

import {DEFAULT_ALL_WEEK} from '@/base/constants/dates';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';

import type {MinimumPurchasePromotionPage} from '../state/minimumPurchasePromotionPage';

type Page = MinimumPurchasePromotionPage;

const allWeek = {availableDayOfWeek: [...DEFAULT_ALL_WEEK]};

/** Returns the weekdays of a period, including its first and last day. 0 is Sunday. */
export function checkAvailableDaysOfWeek(start: ConfigType, end: ConfigType): number[] {
  if (!start || !end) return [];
  const first = dateLib(start);
  const last = dateLib(end);
  if (first.isSame(last, 'day')) return [first.day()];
  const difference = (last.day() - first.day() + 7) % 7;
  // From one Monday to another, the difference is 0, but the period contains every weekday.
  const count = difference === 0 ? 7 : difference + 1;
  return Array.from({length: count}, (_, index) => (first.day() + index) % 7).sort();
}

/**
 * Returns the weekdays in a period. If the period lacks a weekday, the discount applies on every day of the period. The
 * form still keeps the days that staff have chosen, in case they choose a longer period.
 */
function getAvailableWeekdays(start: number, end: number) {
  const days = Math.floor(Math.abs(dateLib(start).diff(end, 'hour')) / 24);
  return days > 5 ? allWeek : {availableDayOfWeek: checkAvailableDaysOfWeek(start, end)};
}

/**
 * Removes an end date before the start. Use this if the discount has no end: the form then hides the end date, so staff
 * couldn't correct the error.
 */
const keepValidEnd = ({endDate: {value}}: Page, start: number) => ({
  value: value && value >= start ? value : undefined,
});

// The functions below return the fields that change when staff choose a date, or switch "no end date" on or off.

export function onStartDate(page: Page, date: Date): Partial<Page> {
  const start = dateLib(date).startOf('day').valueOf();
  const startDate = {value: start};
  if (page.noExpired.value) return {startDate, endDate: keepValidEnd(page, start), ...allWeek};
  return {startDate, ...getAvailableWeekdays(start, page.endDate.value ?? Date.now())};
}

export function onEndDate({startDate}: Page, date: Date): Partial<Page> {
  const start = startDate.value;
  if (dateLib(date).isBefore(start, 'day')) {
    return {endDate: {value: start, errorMessage: t('promotion.error.start_date')}};
  }
  const end = dateLib(date).endOf('day').valueOf();
  return {startDate: {value: start}, endDate: {value: end}, ...getAvailableWeekdays(start, end)};
}

export function onStayActive(page: Page, isOn: boolean): Partial<Page> {
  const noExpired = {value: isOn};
  if (!isOn) return {noExpired};
  const start = page.startDate.value;
  return {noExpired, startDate: {value: start}, endDate: keepValidEnd(page, start), ...allWeek};
}
