import {DiscountType} from '../kinds';

/** A discount at the counter while it is being chosen. The amount is kept as typed. */
export type CounterDiscount = {rule?: DiscountType; amount: string};

export const noDiscount: CounterDiscount = {amount: ''};

/** A lone point can be typed, but is no amount. */
export const isAmount = (text: string) => text !== '' && Number.isFinite(Number(text));

export function priceAfter(price: number, {rule, amount}: CounterDiscount): number {
  const size = Number(amount) || 0;
  switch (rule) {
    case DiscountType.Amount:
      return price - size;
    case DiscountType.Percentage:
      return price - (price * size) / 100;
    case DiscountType.Replace:
      return size;
    default:
      return price;
  }
}
