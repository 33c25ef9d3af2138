import type {ConfigType} from 'dayjs';

import {dateLib} from '@/i18n/dates';
import {PromotionDetailStatus} from '@/shared/promotions/kinds';

/** Whether a period is over, running, or still to come. */
export enum TimeDuration {
  Past,
  Present,
  Future,
}

export function getTimeDuration(start: ConfigType, end: ConfigType, now: ConfigType = Date.now()): TimeDuration {
  if (dateLib(now).isBefore(start)) return TimeDuration.Future;
  return dateLib(now).isAfter(end) ? TimeDuration.Past : TimeDuration.Present;
}

/** True if a promotion has ended, so that it can't be switched on any more. */
export const isPromotionExpired = (endDate: ConfigType, status?: string | null) =>
  status === PromotionDetailStatus.Expired || (Boolean(endDate) && dateLib().isAfter(endDate));
