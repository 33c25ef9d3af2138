import {dateLib, formatDate} from '@/i18n/dates';
import {Locale} from '@/i18n/locale';
import type {DateRange} from '@/store/state/dateRange';

/** As the server and the store write it. */
export const toServerDay = (date: Date) => formatDate(date, 'YYYY-MM-DD', Locale.EN);

/** The longest range of which the server mails a report. */
export const isShortEnough = ({startDate, endDate}: DateRange) => dateLib(endDate).diff(startDate, 'day') <= 31;
