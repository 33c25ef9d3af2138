// The words of promotions. They travel unchanged between servers, screens and links; what the server adds later equals
// none of them.

/** The kinds of promotion. */
export const PromotionType = {
  /** Of the store front. */
  Offline: 'OFFLINE',
  /** What reward-card members get for their points. */
  CRM: 'CRM',
  /** A discount on one menu item. */
  SMP: 'SMP',
  /** The restaurant's own on the delivery service. */
  ROAMLY: 'ROAMLY',
  /** Money off a bill from some amount on. */
  MINIMUM_PURCHASE_PROMOTION: 'MINIMUM_PURCHASE_PROMOTION',
} as const;
export type PromotionType = (typeof PromotionType)[keyof typeof PromotionType];

/** The kinds that one filter of the list leads through. */
export const FilterPromotionType: PromotionType[] = [PromotionType.SMP, PromotionType.ROAMLY];

/** The tabs of the list; a minimum-purchase promotion also keeps one of them as its status. */
export const PromotionStatus = {Active: 'ACTIVE', ComingSoon: 'COMING_SOON', Inactive: 'INACTIVE'} as const;
export type PromotionStatus = (typeof PromotionStatus)[keyof typeof PromotionStatus];

/** How a discount is reckoned; that of a whole order by the `OrderDiscountType`. */
export const DiscountType = {
  Amount: 'AMOUNT',
  /** The amount that the platform suggests for a bundle. */
  Suggested: 'SUGGESTED',
  Percentage: 'PERCENTAGE',
  /** A new price. */
  Replace: 'REPLACE',
  /** None chosen yet. */
  Empty: 'EMPTY',
} as const;
export type DiscountType = (typeof DiscountType)[keyof typeof DiscountType];

/** What a store-front promotion makes cheaper. */
export const DiscountTarget = {Bill: 'PER_BILL', Menu: 'PER_MENU'} as const;
export type DiscountTarget = (typeof DiscountTarget)[keyof typeof DiscountTarget];

/** What points are good for. */
export const RedeemableItemType = {Menu: 'MENU', Discount: 'DISCOUNT', Bill: 'BILL'} as const;
export type RedeemableItemType = (typeof RedeemableItemType)[keyof typeof RedeemableItemType];

/** How an order discount is reckoned. */
export const OrderDiscountType = {
  FixedDiscount: 'FIXED_DISCOUNT',
  RatioDiscount: 'RATIO_DISCOUNT',
} as const;
export type OrderDiscountType = (typeof OrderDiscountType)[keyof typeof OrderDiscountType];

/** Who pays for a discount. */
export const SubsidySource = {ROAMLY: 'ROAMLY', RESTAURANT: 'RESTAURANT'} as const;

/** The status of a discount on a menu item. */
export const PromotionDetailStatus = {
  Available: 'AVAILABLE',
  ComingSoon: 'COMING_SOON',
  Suspended: 'SUSPENDED',
  Expired: 'EXPIRED',
  OutOfStock: 'OUT_OF_STOCK',
} as const;
export type PromotionDetailStatus = (typeof PromotionDetailStatus)[keyof typeof PromotionDetailStatus];

/** Who made a promotion on the delivery service. */
export const SelfPromotionCreator = {OMX: 'OMX', ROAMLY: 'ROAMLY', KELVRA: 'KELVRA'} as const;
export type SelfPromotionCreator = (typeof SelfPromotionCreator)[keyof typeof SelfPromotionCreator];

export const SMPSubtype = {ITEM_DISCOUNT: 'ITEM_DISCOUNT', MENU_BUNDLE: 'MENU_BUNDLE'} as const;
export type SMPSubtype = (typeof SMPSubtype)[keyof typeof SMPSubtype];

/** What the sheet of a new promotion offers, also in reports. */
export const PromotionCreateType = {
  SMP: 'SelfMenuPromotion',
  ComboPromotion: 'ComboPromotion',
  MinimumPurchasePromotion: 'MinimumPurchasePromotion',
  ROAMLY: 'ROAMLY',
} as const;
export type PromotionCreateType = (typeof PromotionCreateType)[keyof typeof PromotionCreateType];

const isOf =
  (type: PromotionType) =>
  ({promotionType}: {promotionType?: string | null}) =>
    promotionType === type;

export const isOfflinePromotion = isOf(PromotionType.Offline);
export const isCRMPromotion = isOf(PromotionType.CRM);
export const isSMPPromotion = isOf(PromotionType.SMP);
export const isROAMLYPromotion = isOf(PromotionType.ROAMLY);
export const isMinimumBillDiscountPromotion = isOf(PromotionType.MINIMUM_PURCHASE_PROMOTION);
