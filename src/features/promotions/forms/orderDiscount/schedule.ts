import type {ConfigType} from 'dayjs';

import {DEFAULT_ALL_WEEK} from '@/base/constants/dates';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';

import type {MinimumPurchasePromotionPage} from '../state/minimumPurchasePromotionPage';
import {withoutError} from './validation';

type Form = MinimumPurchasePromotionPage;

const allWeekdays = [...DEFAULT_ALL_WEEK];

/** Returns the weekdays from `start` to `end`, which is a week later at most. 0 is Sunday. */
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

/** Returns the weekdays in a period of any length. `end` can be before `start`, see `onStartDate`. */
function getAvailableDays(start: number, end: number): number[] {
  const fullDays = Math.floor(Math.abs(dateLib(end).diff(start, 'hour')) / 24);
  // From a Monday to the next Sunday, the difference is 6 days.
  const hasAllWeekdays = fullDays >= 6;
  return hasAllWeekdays ? allWeekdays : checkAvailableDaysOfWeek(start, end);
}

/** For a discount without an end: the form hides its end date, so staff couldn't correct an end before the start. */
function dropEndBeforeStart({endDate}: Form, start: number) {
  const isValid = endDate.value && endDate.value >= start;
  return {value: isValid ? endDate.value : undefined};
}

// The functions below return the fields that change when staff choose a date, or switch "no end date" on or off. The
// weekdays that staff have chosen (`daysOfWeek`) never change, since a later period may contain them again.

export function onStartDate(form: Form, date: Date): Partial<Form> {
  const start = dateLib(date).startOf('day').valueOf();
  const startDate = {value: start};
  if (form.noExpired.value) {
    return {startDate, endDate: dropEndBeforeStart(form, start), availableDayOfWeek: allWeekdays};
  }
  // Until staff choose the end date, today counts as the end.
  const end = form.endDate.value ?? Date.now();
  return {startDate, availableDayOfWeek: getAvailableDays(start, end)};
}

export function onEndDate({startDate}: Form, date: Date): Partial<Form> {
  const start = startDate.value;
  if (dateLib(date).isBefore(start, 'day')) {
    return {endDate: {value: start, errorMessage: t('promotion.error.start_date')}};
  }
  const end = dateLib(date).endOf('day').valueOf();
  return {
    startDate: withoutError(startDate),
    endDate: {value: end},
    availableDayOfWeek: getAvailableDays(start, end),
  };
}

export function onNoEndSwitch(form: Form, isOn: boolean): Partial<Form> {
  const noExpired = {value: isOn};
  if (!isOn) return {noExpired};
  return {
    noExpired,
    startDate: withoutError(form.startDate),
    endDate: dropEndBeforeStart(form, form.startDate.value),
    availableDayOfWeek: allWeekdays,
  };
}
