import type {ConfigType} from 'dayjs';

import {dateLib, formatDate} from '@/i18n/dates';

const FULL = 'D MMM YY';

/** The start leaves out the month and the year if the end has the same. */
function startFormat(start: ConfigType, end: ConfigType): string {
  if (dateLib(start).isSame(end, 'month')) return 'D';
  return dateLib(start).isSame(end, 'year') ? 'D MMM' : FULL;
}

/** Returns a period as short text, such as "3 - 9 Mar 25". */
export function dateRangeFormat(start: ConfigType, end: ConfigType): string {
  if (dateLib(start).isSame(end, 'day')) return formatDate(start, FULL);
  return `${formatDate(start, startFormat(start, end))} - ${formatDate(end, FULL)}`;
}
