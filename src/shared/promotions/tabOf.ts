import dayjs, {type ConfigType} from 'dayjs';

import type {PromotionStatus} from './kinds';

/** The tab that lists a promotion which is on, by the day on which it starts. */
export const tabOf = (startDate: ConfigType): PromotionStatus =>
  dayjs(startDate ?? undefined).isAfter(dayjs(), 'day') ? 'COMING_SOON' : 'ACTIVE';
