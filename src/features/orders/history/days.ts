import {dateLib, formatDate} from '@/i18n/dates';
import {Locale} from '@/i18n/locale';
import type {DateRange} from '@/store/state/dateRange';

/** Returns a day as the server writes it, such as "2026-12-29". In the store, a range has its first day as the key. */
export const toServerDay = (date: Date | string) => formatDate(date, 'YYYY-MM-DD', Locale.EN);

/** True if the server can send a report of this range by email. */
export const isShortEnoughForReport = ({startDate, endDate}: DateRange) =>
  dateLib(endDate).diff(startDate, 'day') <= 31;
