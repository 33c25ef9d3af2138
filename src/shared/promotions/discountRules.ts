import {DiscountType} from './kinds';

/** How each kind of discount changes a price, with its icon and the keys of its texts. */
export const discountRules = {
  [DiscountType.Amount]: {
    icon: 'Baht',
    choice: 'createPromotionStoreFront.amountDiscount',
    inList: 'promotionList.amountDiscount',
    inDetails: 'promotionInfo.discountAmount',
    priceAfter: (price: number, amount: number) => price - amount,
  },
  [DiscountType.Percentage]: {
    icon: 'Percentage',
    choice: 'createPromotionStoreFront.percentDiscount',
    inList: 'promotionList.percentDiscount',
    inDetails: 'promotionInfo.discountPercent',
    priceAfter: (price: number, percentage: number) => price - (price * percentage) / 100,
  },
  [DiscountType.Replace]: {
    icon: 'DiscountTag',
    choice: 'createPromotionStoreFront.setNewPrice',
    inList: 'promotionList.newPriceDiscount',
    inDetails: 'promotionInfo.newPrice',
    priceAfter: (_price: number, newPrice: number) => newPrice,
  },
} as const;

export type DiscountRule = keyof typeof discountRules;

/** Undefined for kinds that this version of the app doesn't know. */
export const findDiscountRule = (discountType: string | null | undefined) =>
  Object.entries(discountRules).find(([rule]) => rule === discountType)?.[1];
