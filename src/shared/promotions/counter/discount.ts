import {type DiscountRule, discountRules} from '../discountRules';

/** A discount at the counter while it is being chosen. The amount is kept as typed. */
export type CounterDiscount = {rule?: DiscountRule; amount: string};

export const noDiscount: CounterDiscount = {amount: ''};

/** A lone point can be typed, but is no amount. */
export const isAmount = (text: string) => text !== '' && Number.isFinite(Number(text));

export function priceAfter(price: number, {rule, amount}: CounterDiscount): number {
  return rule ? discountRules[rule].priceAfter(price, Number(amount) || 0) : price;
}
