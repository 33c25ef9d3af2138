import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {type DiscountRule, discountRules} from '../discountRules';
import {isOfflinePromotion, type PromotionType} from '../kinds';

/** A discount in the form of a promotion at the counter. `amount`: the typed text. */
export type CounterDiscount = {rule?: DiscountRule; amount: string};

export const noDiscount: CounterDiscount = {amount: ''};

/** True if the typed text is a number. "." isn't. */
export const isAmount = (text: string) => text !== '' && Number.isFinite(Number(text));

/** Returns the price without the discount. At the store front, an item can have its own price. */
export const priceBefore = ({price, offlinePrice}: LoadedMenuItem, promotionType: PromotionType): number =>
  (isOfflinePromotion({promotionType}) && offlinePrice?.exact) || price?.exact || 0;

export function priceAfter(price: number, {rule, amount}: CounterDiscount): number {
  return rule ? discountRules[rule].priceAfter(price, Number(amount) || 0) : price;
}

/**
 * True if the discount is higher than the price of an item. Items without a price don't count: they may have prices for
 * other sales channels.
 */
export const isDiscountAbovePrice = (
  discount: CounterDiscount,
  menuItems: LoadedMenuItem[],
  promotionType: PromotionType,
) =>
  menuItems.some(item => {
    const price = priceBefore(item, promotionType);
    return price > 0 && priceAfter(price, discount) < 0;
  });
