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
  body: Body;
  imageUrl: string;
  shop: Shop;
};

const plainFields = ['name', 'description', 'type', 'color', 'discountType', 'discountAmount', 'point'];
const timeOf = (time: unknown) => (time ? dateLib(time as number | string).valueOf() : undefined);

/**
 * Returns the fields in which a request and a stored promotion are compared. For missing fields, the server may return
 * null or an empty text.
 */
const comparableFields = (fields: {[field: string]: unknown}, quotaLimit: unknown) => ({
  ...Object.fromEntries(plainFields.map(name => [name, fields[name] || undefined])),
  startDate: timeOf(fields.startDate),
  endDate: timeOf(fields.endDate),
  menuItemIds: Array.isArray(fields.menuItemIds) ? fields.menuItemIds.map(String).sort() : undefined,
  quotaLimit: quotaLimit || undefined,
});

/**
 * Creates a store-front promotion or a reward, once for each form (`useId()`), even after a timeout. The server can't
 * change them, so an earlier attempt with other fields is deleted first.
 */
export const makeCounterPromotion = (
  formId: string,
  {kind, body, imageUrl, shop}: NewPromotion,
): AppThunk<Promise<RestPromotion>> =>
  createRecordOnce({
    formId,
    read: () => actionsRestPromotions.readCounterPromotions(kind, shop),
    edited: {...comparableFields(body, body.quotaLimit), isOn: body.active !== false, shopId: shop.id},
    photo: imageUrl,
    toRequest: (stored: RestPromotion, sent) => ({
      ...sent,
      ...comparableFields(stored, (stored.quota as {limit?: unknown} | undefined)?.limit),
      // If the form says "off", the stored promotion may still be on: it is switched off after its creation.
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
