import dayjs, {type ConfigType} from 'dayjs';
import 'dayjs/locale/th';
import 'dayjs/locale/zh';
import buddhistEra from 'dayjs/plugin/buddhistEra';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import duration from 'dayjs/plugin/duration';
import isBetween from 'dayjs/plugin/isBetween';
import isToday from 'dayjs/plugin/isToday';
import localeData from 'dayjs/plugin/localeData';
import relativeTime from 'dayjs/plugin/relativeTime';
import timezone from 'dayjs/plugin/timezone';
import utc from 'dayjs/plugin/utc';
import weekOfYear from 'dayjs/plugin/weekOfYear';

import {DAYS} from '@/base/constants/dates';

import {currentLocale, storedLanguageApplied} from './i18n';
import {Locale} from './locale';

dayjs.extend(buddhistEra);
dayjs.extend(customParseFormat);
dayjs.extend(duration);
dayjs.extend(isBetween);
dayjs.extend(isToday);
dayjs.extend(localeData);
dayjs.extend(relativeTime);
dayjs.extend(timezone);
dayjs.extend(utc);
dayjs.extend(weekOfYear);
dayjs.tz.setDefault('Asia/Bangkok');

/** Dates and times for every room. Its language is switched along with the app's. */
export const dateLib = dayjs;

const followLanguage = () => dateLib.locale(currentLocale());
followLanguage();
storedLanguageApplied.then(followLanguage);

/**
 * A date as text, in Thai with the year of the Buddhist era. Dates for machines need the locale "en",
 * or Thai users send the year 2568. No date (0 included) gives an empty text.
 */
export function formatDate(date: ConfigType, format = 'DD/MM/YYYY', locale: string = currentLocale()): string {
  if (!date) return '';
  return dateLib(date).format(locale === Locale.TH ? format.replaceAll('Y', 'B') : format);
}

/** The name of one of the server's days in the app's language; nothing for any other text. */
export const getHumanDay = (day: string): string => dateLib.weekdays()[DAYS.findIndex(name => name === day)] ?? '';
