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

/** `dayjs` with its plugins. At the start of the app, its language is Thai or English: English also for Chinese. */
export const dateLib = dayjs;

const followLanguage = () => dateLib.locale(currentLocale());
followLanguage();
storedLanguageApplied.then(followLanguage);

/**
 * Returns a date as text, or "" for none (also for 0). Thai dates have years of the Buddhist era, such as 2568: pass
 * the locale "en" for dates that are sent to a server.
 */
export function formatDate(date: ConfigType, format = 'DD/MM/YYYY', locale: string = currentLocale()): string {
  if (!date) return '';
  return dateLib(date).format(locale === Locale.TH ? format.replaceAll('Y', 'B') : format);
}

/** Returns the name of a day such as "MONDAY" in the language of `dateLib`, or "" for another text. */
export const getHumanDay = (day: string): string => dateLib.weekdays()[DAYS.findIndex(name => name === day)] ?? '';
