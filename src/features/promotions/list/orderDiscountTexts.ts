/*
 * Turns an order discount into what its row shows: a display state, a title and a line about its
 * period and quota. `getDisplayState` combines the server's status with the clock, and its
 * `status` is meant to be passed to `periodText`, which picks the date and wording by it.
 */
import {dateLib, formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {OrderDiscountType, PromotionStatus} from '@/shared/promotions/kinds';
import {hasEnded} from '@/shared/promotions/minimumPurchase';
import type {MinimumPurchasePromotion} from '@/shared/promotions/state/promotion';

const {Active, ComingSoon, Inactive} = PromotionStatus;

/** Returns how to show an order discount at this moment. The server's status doesn't take the dates into account. */
export function getDisplayState(promotion: MinimumPurchasePromotion) {
  const isOn = promotion.status === Active;
  const isOffOrOver = !isOn || hasEnded(promotion);
  const {startDate} = promotion.date;
  // A missing start date becomes 0, far in the past, so such a discount is never upcoming.
  const isUpcoming = isOn && dateLib().isBefore(startDate ?? 0);
  const getStatus = (): PromotionStatus => {
    // Has to come before the next check: with the server status `ComingSoon`, `isOffOrOver` is
    // true as well and would give `Inactive`.
    if (isUpcoming || promotion.status === ComingSoon) return ComingSoon;
    return isOffOrOver ? Inactive : Active;
  };
  return {
    status: getStatus(),
    isGrey: isOffOrOver,
    daysToStart: isUpcoming ? dateLib(startDate).endOf('day').diff(dateLib(), 'day') : undefined,
  };
}

export function titleOf({info}: MinimumPurchasePromotion): string {
  const {discountType, discount, percentageAmount, maxDiscount} = info;
  if (discountType === OrderDiscountType.FixedDiscount) {
    return t('minimumPurchasePromotion.promotionTitle.FIXED_DISCOUNT', {value: discount});
  }
  return maxDiscount
    ? t('minimumPurchasePromotion.promotionTitle.RATIO_DISCOUNT_MAXIMUM', {
        discount: percentageAmount,
        limited: maxDiscount,
      })
    : t('minimumPurchasePromotion.promotionTitle.RATIO_DISCOUNT', {value: percentageAmount});
}

export function periodText({date, quota, isNoExpired}: MinimumPurchasePromotion, status: PromotionStatus): string {
  // Without an end, the quota and the start date are left out, too.
  if (isNoExpired) return t('minimumPurchasePromotion.confirmModal.noExpired');
  const day = formatDate(status === ComingSoon ? date.startDate : date.endDate);
  // A limit of 0 counts as no quota.
  if (!quota?.maxQuota) return t(`minimumPurchasePromotion.listItem.${status}.date`, {date: day});
  return t(`minimumPurchasePromotion.listItem.${status}.dateAndQuota`, {
    date: day,
    used: quota.usedQuota,
    maxquota: quota.maxQuota,
  });
}
