import type {ConfigType} from 'dayjs';

import {dateLib} from '@/i18n/dates';
import {PromotionDetailStatus} from '@/shared/promotions/kinds';

/** Where a moment lies, seen from a period. */
export enum TimeDuration {
  Past,
  Present,
  Future,
}

export function getTimeDuration(start: ConfigType, end: ConfigType, now: ConfigType = Date.now()): TimeDuration {
  if (dateLib(now).isBefore(start)) return TimeDuration.Future;
  return dateLib(now).isAfter(end) ? TimeDuration.Past : TimeDuration.Present;
}

/** Whether a promotion is over for good: there is nothing to switch any more. */
export const isPromotionExpired = (endDate: ConfigType, status?: string | null) =>
  status === PromotionDetailStatus.Expired || (Boolean(endDate) && dateLib().isAfter(endDate));
