import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {type DiscountRule, discountRules} from '../discountRules';
import {isOfflinePromotion, type PromotionType} from '../kinds';

/** A discount at the counter while it is being chosen. The amount is kept as typed. */
export type CounterDiscount = {rule?: DiscountRule; amount: string};

export const noDiscount: CounterDiscount = {amount: ''};

/** A lone point can be typed, but is no amount. */
export const isAmount = (text: string) => text !== '' && Number.isFinite(Number(text));

/** What an item costs without the discount. The store front may have prices of its own. */
export const priceBefore = ({price, offlinePrice}: LoadedMenuItem, promotionType: PromotionType): number =>
  (isOfflinePromotion({promotionType}) && offlinePrice?.exact) || price?.exact || 0;

export function priceAfter(price: number, {rule, amount}: CounterDiscount): number {
  return rule ? discountRules[rule].priceAfter(price, Number(amount) || 0) : price;
}

/** Whether one of the items would cost less than nothing. Some have prices on their sales channels alone, and 0 here. */
export const isDiscountAbovePrice = (
  discount: CounterDiscount,
  menuItems: LoadedMenuItem[],
  promotionType: PromotionType,
) =>
  menuItems.some(item => {
    const price = priceBefore(item, promotionType);
    return price > 0 && priceAfter(price, discount) < 0;
  });
