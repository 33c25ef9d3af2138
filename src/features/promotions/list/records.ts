import {z} from 'zod';

import {isMinimumBillDiscountPromotion, isROAMLYPromotion} from '@/shared/promotions/kinds';
import type {MinimumPurchasePromotion, RestPromotion, RoamlyPromotion} from '@/shared/promotions/state/promotion';

/** What a row of the list can show. */
export type ListedPromotion = RestPromotion | RoamlyPromotion | MinimumPurchasePromotion;

export const isDeliveryPromotion = (promotion: ListedPromotion): promotion is RoamlyPromotion =>
  isROAMLYPromotion(promotion);
export const isOrderDiscount = (promotion: ListedPromotion): promotion is MinimumPurchasePromotion =>
  isMinimumBillDiscountPromotion(promotion);

const text = z.string().nullish().catch(undefined);
const flag = z.boolean().nullish().catch(undefined);
const amount = z.number().nullish().catch(undefined);
/** Shown as it comes. */
const value = z.union([z.number(), z.string()]).nullish().catch(undefined);
const picture = z.object({thumbnailUrl: text, smallUrl: text, largeUrl: text}).nullish().catch(undefined);
const prices = z.object({discountPrice: amount, originalPrice: amount}).nullish().catch(undefined);

const fields = z.object({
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
  quota: z.unknown(),
  used: amount,
  unlimitedQuota: flag,
  limitedPerOrder: amount,
  limitedPerUser: amount,
});

export type PromotionFields = z.infer<typeof fields>;

/** The fields of a record of the REST interface that the screens show, as far as they are what they should be. */
export const fieldsOf = (promotion: RestPromotion): PromotionFields => fields.parse(promotion);
