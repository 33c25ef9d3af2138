import {dateLib} from '@/i18n/dates';
import type {SelfMenuPromotionInput} from '@/services/graphql/types.generated';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {DiscountType} from '@/shared/promotions/kinds';
import type {EditMenuPage, SmpPromotion} from '../../state/editMenuPage';
import {getItemDiscount} from './itemForm';

/** A discount runs for whole days. */
export const toWholeDays = ({startDate, endDate}: SmpPromotion) => ({
  startDate: startDate && dateLib(startDate).startOf('day').toDate(),
  endDate: endDate && dateLib(endDate).endOf('day').toDate(),
});

/** The discount that the form shows, if any. A new one has no limits. */
export function discountTerms({smpPromotion, smpPromotionDiscountType}: EditMenuPage) {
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
export type DiscountTerms = NonNullable<ReturnType<typeof discountTerms>>;

/** The discount as it is saved together with its item. What the editor doesn't show of it stays as the item has it. */
export function discountInput(terms: DiscountTerms, restaurantId: number, item?: MenuItem): SelfMenuPromotionInput {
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
