import {dateLib} from '@/i18n/dates';
import type {SelfMenuPromotionInput} from '@/services/graphql/types.generated';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {DiscountType} from '@/shared/promotions/kinds';
import type {ItemForm, SmpPromotion} from '../../state/editMenuPage';
import {getItemDiscount} from './itemForm';

/** Returns the period of a discount, from the start of its first day to the end of its last day. */
export const toWholeDays = ({startDate, endDate}: SmpPromotion) => ({
  startDate: startDate && dateLib(startDate).startOf('day').toDate(),
  endDate: endDate && dateLib(endDate).endOf('day').toDate(),
});

/** Returns the discount in the form, or undefined if there is none. A limit or quota of 0 means "no limit". */
export function toDiscountTerms({smpPromotion, smpPromotionDiscountType}: ItemForm) {
  if (!smpPromotion) return undefined;
  const {startDate = new Date(), endDate = dateLib().endOf('day').toDate()} = toWholeDays(smpPromotion);
  return {
    discountAmount: Number(smpPromotion.discount),
    discountType: smpPromotionDiscountType === DiscountType.Amount ? DiscountType.Amount : DiscountType.Percentage,
    startDate: startDate.getTime(),
    endDate: endDate.getTime(),
    noExpired: smpPromotion.noExpired.value,
    enable: true,
    limitPerOrder: 0,
    limitPerUser: 0,
    quota: 0,
  };
}
export type DiscountTerms = NonNullable<ReturnType<typeof toDiscountTerms>>;

/**
 * Returns the input that saves the discount with its item. The form has no fields for `enable`, the limits and the
 * quota, so an existing discount keeps them. But a discount without an end date never has limits.
 */
export function toDiscountInput(terms: DiscountTerms, restaurantId: number, item?: MenuItem): SelfMenuPromotionInput {
  const input = {...terms, restaurantId, refKey: '', menuItemId: item?.id ?? ''};
  const stored = getItemDiscount(item);
  if (!stored) return input;
  const {id, enable, limitPerOrder, limitPerUser, quota} = stored;
  return {
    ...input,
    id: String(id),
    enable,
    ...(!terms.noExpired && {
      limitPerOrder: Number(limitPerOrder),
      limitPerUser: Number(limitPerUser),
      quota: Number(quota),
    }),
  };
}
