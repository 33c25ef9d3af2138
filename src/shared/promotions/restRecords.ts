import * as v from '@badrap/valita';

import {number} from '@/base/shape';

import type {RestPromotion} from './state/promotion';

// What the REST interface answers, as far as the app relies on it.

export const promotionRecord: v.Type<RestPromotion> = v
  .object({id: v.union(number(), v.string()), promotionType: v.string().nullable().optional()})
  .rest(v.unknown());

const list = v
  .array(promotionRecord)
  .nullable(() => undefined)
  .optional();

export const counterPromotions = v.object({offlinePromotions: list, crmPromotions: list}).rest(v.unknown());
export const menuDiscounts = v.object({data: list}).rest(v.unknown());
