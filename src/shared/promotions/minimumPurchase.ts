import dayjs from 'dayjs';

import {PromotionStatus} from './kinds';
import {promotionTabOf} from './promotionTabOf';
import type {MinimumPurchasePromotion} from './state/promotion';

/** Promotions without an end (`isNoExpired`) have an `endDate`, too, which doesn't count. */
export const hasEnded = ({date, isNoExpired}: Pick<MinimumPurchasePromotion, 'date' | 'isNoExpired'>) =>
  !isNoExpired && Boolean(date.endDate) && dayjs().isAfter(date.endDate);

/** Returns the tab that lists the promotion until it ends. */
export const orderDiscountTabOf = ({
  date,
  status,
}: Pick<MinimumPurchasePromotion, 'date' | 'status'>): PromotionStatus =>
  promotionTabOf(date.startDate, status === PromotionStatus.Active);

/**
 * Adds a promotion to the list, and marks it as new. The list is sorted by the minimum amount: the new promotion comes
 * before others with the same amount.
 */
export function insertByAmount(list: MinimumPurchasePromotion[], created: MinimumPurchasePromotion) {
  const amountOf = ({info}: MinimumPurchasePromotion) => info.minimumAmount ?? 0;
  const isBefore = (promotion: MinimumPurchasePromotion) => amountOf(promotion) < amountOf(created);
  const others = list.filter(({promotionId}) => promotionId !== created.promotionId);
  return [...others.filter(isBefore), {...created, new: true}, ...others.filter(promotion => !isBefore(promotion))];
}
