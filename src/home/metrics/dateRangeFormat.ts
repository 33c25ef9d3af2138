import type {ConfigType} from 'dayjs';

import {dateLib, formatDate} from '@/i18n/dates';

const FULL = 'D MMM YY';

/**
 * Returns the format for the first day of a period. Leaves out the month and the year if the last day has the same
 * ones.
 */
function startFormat(start: ConfigType, end: ConfigType): string {
  if (dateLib(start).isSame(end, 'month')) return 'D';
  return dateLib(start).isSame(end, 'year') ? 'D MMM' : FULL;
}

/** Returns a period as short text, such as "3 - 9 Mar 25". */
export function dateRangeFormat(start: ConfigType, end: ConfigType): string {
  if (dateLib(start).isSame(end, 'day')) return formatDate(start, FULL);
  return `${formatDate(start, startFormat(start, end))} - ${formatDate(end, FULL)}`;
}
