import {roundToSatang} from '@/base/roundToSatang';

import {DiscountType} from '../kinds';

/** The discount, in baht, with which "Add discount" begins. */
export const DEFAULT_DISCOUNT_AMOUNT = 10;

export const addPrices = (prices: number[]) => roundToSatang(prices.reduce((total, price) => total + price, 0));

/** Returns the price after the discount. With a percentage, it is rounded up to whole baht. */
export function getDiscountedPriceByDiscountType(price: number, discount: number, type: DiscountType): number {
  switch (type) {
    case DiscountType.Amount:
    case DiscountType.Suggested:
      return addPrices([price, -discount]);
    case DiscountType.Percentage:
      // Calculates in the same order as the server. In another order, floating-point errors would lead to other prices.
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

/** True if an amount is higher than the delivery or the self-pickup price, or a percentage is above 100. */
export function getIsDiscountMoreThanOrigin({onlinePrice, selfPickupPrice, discount, discountType}: Discounted) {
  switch (discountType) {
    case DiscountType.Amount:
      return discount > Math.min(onlinePrice, selfPickupPrice ?? onlinePrice);
    case DiscountType.Percentage:
      return discount > 100;
    default:
      return false;
  }
}
