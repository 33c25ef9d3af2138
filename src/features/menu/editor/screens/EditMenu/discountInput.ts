import {dateLib} from '@/i18n/dates';
import type {SelfMenuPromotionInput} from '@/services/graphql/types.generated';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {DiscountType} from '@/shared/promotions/kinds';
import type {EditMenuPage, SmpPromotion} from '../../state/editMenuPage';
import {discountOf} from './itemForm';

/** A discount runs for whole days. */
export const discountDays = ({startDate, endDate}: SmpPromotion) => ({
  startDate: startDate && dateLib(startDate).startOf('day').toDate(),
  endDate: endDate && dateLib(endDate).endOf('day').toDate(),
});

type Discount = Pick<EditMenuPage, 'smpPromotionDiscountType'> & {smpPromotion: SmpPromotion};

/** What every way of sending the discount has. */
export function discountTerms({smpPromotion, smpPromotionDiscountType}: Discount) {
  const {startDate = new Date(), endDate = dateLib().endOf('day').toDate()} = discountDays(smpPromotion);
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

/** The discount as it is saved together with its item, if it belongs to one already. */
export function discountInput(discount: Discount, restaurantId: number, item?: MenuItem): SelfMenuPromotionInput {
  const terms = {...discountTerms(discount), restaurantId, refKey: '', menuItemId: item?.id ?? ''};
  const stored = discountOf(item);
  if (!stored) return terms;
  const {id, enable, limitPerOrder, limitPerUser, quota} = stored;
  return {
    ...terms,
    id: String(id),
    enable,
    ...(discount.smpPromotion.endDate && {
      limitPerOrder: Number(limitPerOrder),
      limitPerUser: Number(limitPerUser),
      quota: Number(quota),
    }),
  };
}
