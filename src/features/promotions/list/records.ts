import * as v from '@badrap/valita';

import {number, read, withFallback} from '@/base/shape';
import {isMinimumBillDiscountPromotion, isROAMLYPromotion} from '@/shared/promotions/kinds';
import type {MinimumPurchasePromotion, RestPromotion, RoamlyPromotion} from '@/shared/promotions/state/promotion';

/** A promotion of any kind. */
export type ListedPromotion = RestPromotion | RoamlyPromotion | MinimumPurchasePromotion;

export const isRoamlyPromotion = (promotion: ListedPromotion): promotion is RoamlyPromotion =>
  isROAMLYPromotion(promotion);
export const isOrderDiscount = (promotion: ListedPromotion): promotion is MinimumPurchasePromotion =>
  isMinimumBillDiscountPromotion(promotion);

const text = withFallback(v.string().nullable(), undefined);
const flag = withFallback(v.boolean().nullable(), undefined);
const amount = withFallback(number().nullable(), undefined);
/** A number or a text that is shown as received. */
const value = withFallback(v.union(number(), v.string(), v.null()), undefined);
const picture = withFallback(v.object({thumbnailUrl: text, smallUrl: text, largeUrl: text}).nullable(), undefined);
const prices = withFallback(v.object({discountPrice: amount, originalPrice: amount}).nullable(), undefined);

const fields = v.object({
  name: text,
  /** For rewards and discounts on menu items. Store-front promotions have `detail` instead. */
  description: text,
  detail: text,
  image: picture,
  photo: picture,
  color: text,
  /** A `DiscountTarget`: whether a store-front promotion reduces the bill or single items. */
  type: text,
  discountType: text,
  discountAmount: value,
  point: value,
  delivery: prices,
  selfPickup: prices,
  startDate: value,
  endDate: value,
  noExpired: flag,
  /** Whether the promotion is on. Discounts on menu items have `enable` instead. */
  active: flag,
  enable: flag,
  status: text,
  /** A number for discounts on menu items, a record with `limit` and `used` for rewards. */
  quota: v.unknown().optional(),
  used: amount,
  unlimitedQuota: flag,
  limitedPerOrder: amount,
  limitedPerUser: amount,
});

export type PromotionFields = v.Infer<typeof fields>;

/** Returns the fields of a REST record that the screens show. Invalid fields are undefined. */
export const readPromotionFields = (promotion: RestPromotion): PromotionFields => read(fields, promotion);
