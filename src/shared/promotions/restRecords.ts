/*
 * Checks REST answers with promotions: each record needs an id, and unknown fields pass through
 * instead of failing the check.
 */
import * as v from '@badrap/valita';

import {number} from '@/base/shape';

import type {RestPromotion} from './state/promotion';

// The fields of REST responses that the app needs.

export const promotionRecordSchema: v.Type<RestPromotion> = v
  .object({id: v.union(number(), v.string()), promotionType: v.string().nullable().optional()})
  .rest(v.unknown());

/**
 * A null list becomes undefined, so callers handle null and absent alike, with one `?? []`.
 */
const promotionList = v
  .array(promotionRecordSchema)
  .nullable(() => undefined)
  .optional();

export const counterPromotionsSchema = v
  .object({offlinePromotions: promotionList, crmPromotions: promotionList})
  .rest(v.unknown());
export const menuDiscountsSchema = v.object({data: promotionList}).rest(v.unknown());
