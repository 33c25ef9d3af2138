import {DiscountType} from '@/shared/promotions/kinds';

/**
 * Returns the price after the discount, without rounding. For the price that customers pay, see
 * `getDiscountedPriceByDiscountType`.
 */
export function exactDiscountedPrice(price: number, discount: number, type: DiscountType | undefined): number {
  if (type === DiscountType.Amount) return price - discount;
  return type === DiscountType.Percentage ? price - (price * discount) / 100 : price;
}
