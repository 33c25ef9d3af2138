// Codes that the server, screens and deep links share. The server may send unknown ones in the future.

export const PromotionType = {
  /** A discount at the store front. */
  Offline: 'OFFLINE',
  /** A reward that reward-card members get for their points. */
  CRM: 'CRM',
  /** A discount on one menu item. */
  SMP: 'SMP',
  /** The shop's own promotion on the delivery service. */
  ROAMLY: 'ROAMLY',
  /** An order discount: money off orders above a minimum amount. */
  MINIMUM_PURCHASE_PROMOTION: 'MINIMUM_PURCHASE_PROMOTION',
} as const;
export type PromotionType = (typeof PromotionType)[keyof typeof PromotionType];

/** The kinds between which the filter of the promotion list switches. */
export const FilterPromotionType: PromotionType[] = [PromotionType.SMP, PromotionType.ROAMLY];

/** The tabs of the promotion list. Order discounts also have one of these as their `status`. */
export const PromotionStatus = {Active: 'ACTIVE', ComingSoon: 'COMING_SOON', Inactive: 'INACTIVE'} as const;
export type PromotionStatus = (typeof PromotionStatus)[keyof typeof PromotionStatus];

/** How a discount changes the price. For whole orders, see `OrderDiscountType`. */
export const DiscountType = {
  Amount: 'AMOUNT',
  /** The discount that the platform suggests for a bundle. */
  Suggested: 'SUGGESTED',
  Percentage: 'PERCENTAGE',
  /** A new price replaces the old one. */
  Replace: 'REPLACE',
  /** No kind of discount is chosen yet. */
  Empty: 'EMPTY',
} as const;
export type DiscountType = (typeof DiscountType)[keyof typeof DiscountType];

/** Whether a store-front promotion reduces the whole bill or single items. */
export const DiscountTarget = {Bill: 'PER_BILL', Menu: 'PER_MENU'} as const;
export type DiscountTarget = (typeof DiscountTarget)[keyof typeof DiscountTarget];

/** What members of the reward card can get for their points. */
export const RedeemableItemType = {Menu: 'MENU', Discount: 'DISCOUNT', Bill: 'BILL'} as const;
export type RedeemableItemType = (typeof RedeemableItemType)[keyof typeof RedeemableItemType];

/** Whether a discount on a whole order is a fixed amount or a percentage. */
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

/** Where a delivery promotion was created. `OMX` is this app. */
export const SelfPromotionCreator = {OMX: 'OMX', ROAMLY: 'ROAMLY', KELVRA: 'KELVRA'} as const;
export type SelfPromotionCreator = (typeof SelfPromotionCreator)[keyof typeof SelfPromotionCreator];

/** Discounts on menu items are for a single item, or for a bundle: several items that are sold as one. */
export const SMPSubtype = {ITEM_DISCOUNT: 'ITEM_DISCOUNT', MENU_BUNDLE: 'MENU_BUNDLE'} as const;
export type SMPSubtype = (typeof SMPSubtype)[keyof typeof SMPSubtype];

/** The choices when staff create a promotion. */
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
/** True for an order discount. */
export const isMinimumBillDiscountPromotion = isOf(PromotionType.MINIMUM_PURCHASE_PROMOTION);
