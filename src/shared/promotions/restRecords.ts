import * as v from '@badrap/valita';

import {number} from '@/base/shape';

import type {RestPromotion} from './state/promotion';

// The fields of REST responses that the app needs.

export const promotionRecordSchema: v.Type<RestPromotion> = v
  .object({id: v.union(number(), v.string()), promotionType: v.string().nullable().optional()})
  .rest(v.unknown());

const list = v
  .array(promotionRecordSchema)
  .nullable(() => undefined)
  .optional();

export const counterPromotionsSchema = v.object({offlinePromotions: list, crmPromotions: list}).rest(v.unknown());
export const menuDiscountsSchema = v.object({data: list}).rest(v.unknown());
