import {t} from '@/i18n/i18n';
import {findDiscountRule} from '@/shared/promotions/discountRules';

import {formatDay} from '../components/DisplayTime';
import type {PromotionFields} from '../records';

/** Returns the discount as text. */
export function getTextDiscountType({discountType, discountAmount: value}: PromotionFields): string | undefined {
  const rule = findDiscountRule(discountType);
  return rule && t(rule.textInDetails, {value});
}

/** Returns the first and the last day as text. */
export const getDuration = ({
  startDate,
  endDate,
}: Pick<PromotionFields, 'startDate' | 'endDate'>): string | undefined =>
  startDate && endDate ? `${formatDay(startDate)} - ${formatDay(endDate)}` : undefined;

/** Returns the used and the total quota as text, or undefined if the server sent no number. */
export function getQuota(limit: unknown, used: unknown): string | undefined {
  const quota = Number(limit);
  if (Number.isNaN(quota)) return undefined;
  return quota < 1 ? t('promotionInfo.unlimit') : `${used ?? 0}/${quota}`;
}
