import {t} from '@/i18n/i18n';
import {ruleOf} from '@/shared/promotions/discountRules';

import {formatDay} from '../components/DisplayTime';
import type {PromotionFields} from '../records';

/** How much cheaper it gets, in the words of the record. */
export function getTextDiscountType({discountType, discountAmount: value}: PromotionFields): string | undefined {
  const rule = ruleOf(discountType);
  return rule && t(rule.inDetails, {value});
}

export const getDuration = ({
  startDate,
  endDate,
}: Pick<PromotionFields, 'startDate' | 'endDate'>): string | undefined =>
  startDate && endDate ? `${formatDay(startDate)} - ${formatDay(endDate)}` : undefined;

/** How often it was used and may be; nothing when the server doesn't tell a limit. */
export function getQuota(limit: unknown, used: unknown): string | undefined {
  const quota = Number(limit);
  if (Number.isNaN(quota)) return undefined;
  return quota < 1 ? t('promotionInfo.unlimit') : `${used ?? 0}/${quota}`;
}
