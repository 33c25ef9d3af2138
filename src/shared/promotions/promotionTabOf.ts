import dayjs, {type ConfigType} from 'dayjs';

import type {PromotionStatus} from './kinds';

/** The tab that lists a promotion, by the day on which it starts and whether it is on. */
export function promotionTabOf(startDate: ConfigType, isOn = true): PromotionStatus {
  if (!isOn) return 'INACTIVE';
  return dayjs(startDate ?? undefined).isAfter(dayjs(), 'day') ? 'COMING_SOON' : 'ACTIVE';
}
