import dayjs from 'dayjs';

import {PromotionStatus} from './kinds';
import {promotionTabOf} from './promotionTabOf';
import type {MinimumPurchasePromotion} from './state/promotion';

/** One that stays for good carries an end date, too, which means nothing. */
export const hasEnded = ({date, isNoExpired}: Pick<MinimumPurchasePromotion, 'date' | 'isNoExpired'>) =>
  !isNoExpired && Boolean(date.endDate) && dayjs().isAfter(date.endDate);

/** The tab under which it is listed; the end plays no part. */
export const currentStatus = ({date, status}: Pick<MinimumPurchasePromotion, 'date' | 'status'>): PromotionStatus =>
  status === PromotionStatus.Active ? promotionTabOf(date.startDate) : PromotionStatus.Inactive;

/** Puts a new promotion into the list, which goes by the smallest bill; before older ones with the same. */
export function insertByAmount(list: MinimumPurchasePromotion[], created: MinimumPurchasePromotion) {
  const amountOf = ({info}: MinimumPurchasePromotion) => info.minimumAmount ?? 0;
  const isBefore = (promotion: MinimumPurchasePromotion) => amountOf(promotion) < amountOf(created);
  const others = list.filter(({promotionId}) => promotionId !== created.promotionId);
  return [...others.filter(isBefore), {...created, new: true}, ...others.filter(promotion => !isBefore(promotion))];
}
