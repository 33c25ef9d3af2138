import type {ConfigType} from 'dayjs';

import {dateLib, formatDate} from '@/i18n/dates';

const WHOLE = 'D MMM YY';

/** A period in as few words as tell it: "3 - 9 Mar 25". */
export function dateRangeFormat(start: ConfigType, end: ConfigType): string {
  const isSame = (unit: 'day' | 'month' | 'year') => dateLib(start).isSame(end, unit);
  if (isSame('day')) return formatDate(start, WHOLE);
  const startFormat = isSame('month') ? 'D' : isSame('year') ? 'D MMM' : WHOLE;
  return `${formatDate(start, startFormat)} - ${formatDate(end, WHOLE)}`;
}
