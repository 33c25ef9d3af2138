import {z} from 'zod';

import type {RestPromotion} from './state/promotion';

// What the REST interface answers, as far as the app relies on it.

export const promotionRecord: z.ZodType<RestPromotion> = z.looseObject({
  id: z.union([z.number(), z.string()]),
  promotionType: z.string().nullish(),
});

const list = z
  .array(promotionRecord)
  .nullish()
  .transform(found => found ?? undefined);

export const counterPromotions = z.looseObject({offlinePromotions: list, crmPromotions: list});
export const menuDiscounts = z.looseObject({data: list});
