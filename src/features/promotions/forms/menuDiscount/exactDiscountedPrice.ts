import {DiscountType} from '@/shared/promotions/kinds';

/** The price after the discount, as exact as it is calculated. Customers pay what `priceRules` says. */
export function exactDiscountedPrice(price: number, discount: number, type: DiscountType | undefined): number {
  if (type === DiscountType.Amount) return price - discount;
  return type === DiscountType.Percentage ? price - (price * discount) / 100 : price;
}
