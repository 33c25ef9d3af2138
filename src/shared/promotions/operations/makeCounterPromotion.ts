import {dateLib} from '@/i18n/dates';
import {createRecordOnce} from '@/store/operations/newRecord';
import type {AppThunk} from '@/store/types';

import {PromotionType} from '../kinds';
import type {RestPromotion} from '../state/promotion';
import {actionsRestPromotions} from './actionsRestPromotions';
import type {Shop} from './shop';

type Body = {menuItemIds: string[]; photoId?: number | string; quotaLimit?: number; [field: string]: unknown};

type NewPromotion = {
  kind: typeof PromotionType.Offline | typeof PromotionType.CRM;
  /** What is sent. */
  body: Body;
  /** The address of the form's photo. */
  imageUrl: string;
  shop: Shop;
};

const plainFields = ['name', 'description', 'type', 'color', 'discountType', 'discountAmount', 'point'];
const timeOf = (time: unknown) => (time ? dateLib(time as number | string).valueOf() : undefined);

/** What a request and a record say, alike. The server may have nothing, null or an empty text for what wasn't sent. */
const termsOf = (fields: {[field: string]: unknown}, quotaLimit: unknown) => ({
  ...Object.fromEntries(plainFields.map(name => [name, fields[name] || undefined])),
  startDate: timeOf(fields.startDate),
  endDate: timeOf(fields.endDate),
  menuItemIds: Array.isArray(fields.menuItemIds) ? fields.menuItemIds.map(String).sort() : undefined,
  quotaLimit: quotaLimit || undefined,
});

/**
 * Makes a promotion of the store front, or an item of the reward card, for the form with this `useId()`. Neither can be
 * changed: what an earlier try has made, and says something else by now, is taken away first.
 */
export const makeCounterPromotion = (
  form: string,
  {kind, body, imageUrl, shop}: NewPromotion,
): AppThunk<Promise<RestPromotion>> =>
  createRecordOnce({
    form,
    read: () => actionsRestPromotions.readCounterPromotions(kind, shop),
    edited: {...termsOf(body, body.quotaLimit), isOn: body.active !== false, shopId: shop.id},
    photo: imageUrl,
    untouched: (stored: RestPromotion, sent) => ({
      ...sent,
      ...termsOf(stored, (stored.quota as {limit?: unknown} | undefined)?.limit),
      // One that is to wait may be switched off only after it was made.
      isOn: sent.isOn && stored.active !== false,
    }),
    save: earlier => async dispatch => {
      if (earlier) await dispatch(actionsRestPromotions.deletePromotion(earlier.id, kind, shop));
      const create =
        kind === PromotionType.CRM
          ? actionsRestPromotions.createCRMPromotion
          : actionsRestPromotions.createOfflinePromotion;
      return dispatch(create(body, shop));
    },
    reload: actionsRestPromotions.getPromotion,
  });
