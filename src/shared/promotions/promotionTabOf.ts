import dayjs, {type ConfigType} from 'dayjs';

import type {PromotionStatus} from './kinds';

/** Returns the tab that lists a promotion. `isOn`: whether it is switched on. */
export function promotionTabOf(startDate: ConfigType, isOn = true): PromotionStatus {
  if (!isOn) return 'INACTIVE';
  return dayjs(startDate ?? undefined).isAfter(dayjs(), 'day') ? 'COMING_SOON' : 'ACTIVE';
}
