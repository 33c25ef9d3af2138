import dayjs, {type ConfigType} from 'dayjs';

import {PromotionStatus} from './kinds';

/** The tab that lists a promotion which is on, by the day on which it starts. */
export const tabOf = (startDate: ConfigType): PromotionStatus =>
  dayjs(startDate ?? undefined).isAfter(dayjs(), 'day') ? PromotionStatus.ComingSoon : PromotionStatus.Active;
