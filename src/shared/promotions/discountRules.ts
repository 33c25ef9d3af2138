import {DiscountType} from './kinds';

/** How each kind of discount changes a price, with its icon and its texts. */
export const discountRules = {
  [DiscountType.Amount]: {
    icon: 'Baht',
    choice: 'createPromotionStoreFront.amountDiscount',
    inList: 'promotionList.amountDiscount',
    inDetails: 'promotionInfo.discountAmount',
    priceAfter: (price: number, size: number) => price - size,
  },
  [DiscountType.Percentage]: {
    icon: 'Percentage',
    choice: 'createPromotionStoreFront.percentDiscount',
    inList: 'promotionList.percentDiscount',
    inDetails: 'promotionInfo.discountPercent',
    priceAfter: (price: number, size: number) => price - (price * size) / 100,
  },
  [DiscountType.Replace]: {
    icon: 'DiscountTag',
    choice: 'createPromotionStoreFront.setNewPrice',
    inList: 'promotionList.newPriceDiscount',
    inDetails: 'promotionInfo.newPrice',
    priceAfter: (_price: number, size: number) => size,
  },
} as const;

export type DiscountRule = keyof typeof discountRules;

/** Undefined for kinds that this version of the app doesn't know. */
export const findDiscountRule = (discountType: string | null | undefined) =>
  Object.entries(discountRules).find(([rule]) => rule === discountType)?.[1];
