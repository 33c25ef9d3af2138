import * as v from '@badrap/valita';

import {number, orElse, read} from '@/base/shape';
import {isMinimumBillDiscountPromotion, isROAMLYPromotion} from '@/shared/promotions/kinds';
import type {MinimumPurchasePromotion, RestPromotion, RoamlyPromotion} from '@/shared/promotions/state/promotion';

/** What a row of the list can show. */
export type ListedPromotion = RestPromotion | RoamlyPromotion | MinimumPurchasePromotion;

export const isDeliveryPromotion = (promotion: ListedPromotion): promotion is RoamlyPromotion =>
  isROAMLYPromotion(promotion);
export const isOrderDiscount = (promotion: ListedPromotion): promotion is MinimumPurchasePromotion =>
  isMinimumBillDiscountPromotion(promotion);

const text = orElse(v.string().nullable(), undefined);
const flag = orElse(v.boolean().nullable(), undefined);
const amount = orElse(number().nullable(), undefined);
/** Shown as it comes. */
const value = orElse(v.union(number(), v.string(), v.null()), undefined);
const picture = orElse(v.object({thumbnailUrl: text, smallUrl: text, largeUrl: text}).nullable(), undefined);
const prices = orElse(v.object({discountPrice: amount, originalPrice: amount}).nullable(), undefined);

const fields = v.object({
  name: text,
  /** Of reward-card items and menu discounts; the store front's have a `detail`. */
  description: text,
  detail: text,
  image: picture,
  photo: picture,
  color: text,
  /** Whether a store-front promotion is for the bill or for items. */
  type: text,
  discountType: text,
  discountAmount: value,
  point: value,
  delivery: prices,
  selfPickup: prices,
  startDate: value,
  endDate: value,
  noExpired: flag,
  /** Whether it is switched on; menu discounts say `enable`. */
  active: flag,
  enable: flag,
  status: text,
  /** A number for menu discounts, a record with `limit` and `used` for reward-card items. */
  quota: v.unknown().optional(),
  used: amount,
  unlimitedQuota: flag,
  limitedPerOrder: amount,
  limitedPerUser: amount,
});

export type PromotionFields = v.Infer<typeof fields>;

/** The fields of a record of the REST interface that the screens show, as far as they are what they should be. */
export const readPromotionFields = (promotion: RestPromotion): PromotionFields => read(fields, promotion);
