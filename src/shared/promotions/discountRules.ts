import {DiscountType} from './kinds';

/** How each kind of discount changes a price, with its icon and the keys of its texts. */
export const discountRules = {
  [DiscountType.Amount]: {
    icon: 'Baht',
    textInForm: 'createPromotionStoreFront.amountDiscount',
    textInList: 'promotionList.amountDiscount',
    textInDetails: 'promotionInfo.discountAmount',
    priceAfter: (price: number, amount: number) => price - amount,
  },
  [DiscountType.Percentage]: {
    icon: 'Percentage',
    textInForm: 'createPromotionStoreFront.percentDiscount',
    textInList: 'promotionList.percentDiscount',
    textInDetails: 'promotionInfo.discountPercent',
    priceAfter: (price: number, percentage: number) => price - (price * percentage) / 100,
  },
  [DiscountType.Replace]: {
    icon: 'DiscountTag',
    textInForm: 'createPromotionStoreFront.setNewPrice',
    textInList: 'promotionList.newPriceDiscount',
    textInDetails: 'promotionInfo.newPrice',
    priceAfter: (_price: number, newPrice: number) => newPrice,
  },
} as const;

export type DiscountRule = keyof typeof discountRules;

/** Undefined for kinds that this version of the app doesn't know. */
export const findDiscountRule = (discountType: string | null | undefined) =>
  Object.entries(discountRules).find(([rule]) => rule === discountType)?.[1];
