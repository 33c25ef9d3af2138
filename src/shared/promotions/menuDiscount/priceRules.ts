import {roundToSatang} from '@/base/roundToSatang';

import {DiscountType} from '../kinds';

/** What "Add discount" starts with. */
export const DEFAULT_DISCOUNT_AMOUNT = 10;

export const addPrices = (prices: number[]) => roundToSatang(prices.reduce((total, price) => total + price, 0));

/** The price after the discount. A percentage leaves whole baht, rounded up. */
export function getDiscountedPriceByDiscountType(price: number, discount: number, type: DiscountType): number {
  switch (type) {
    case DiscountType.Amount:
    case DiscountType.Suggested:
      return addPrices([price, -discount]);
    case DiscountType.Percentage:
      // In this order, or the machine's rounding gives other prices than the server's.
      return Math.ceil(price - price * (discount / 100));
    default:
      return price;
  }
}

type Discounted = {
  onlinePrice: number;
  selfPickupPrice?: number | null;
  discount: number;
  discountType: DiscountType;
};

/** Whether the price would fall below nothing, in one way of ordering or the other. */
export function getIsDiscountMoreThanOrigin({onlinePrice, selfPickupPrice, discount, discountType}: Discounted) {
  if (discountType === DiscountType.Percentage) return discount > 100;
  return discountType === DiscountType.Amount && discount > Math.min(onlinePrice, selfPickupPrice ?? onlinePrice);
}
