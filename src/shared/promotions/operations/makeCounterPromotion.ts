import {dateLib} from '@/i18n/dates';
import {createRecordOnce} from '@/store/operations/newRecord';
import type {AppThunk} from '@/store/types';

import {PromotionType} from '../kinds';
import type {RestPromotion} from '../state/promotion';
import {counterPromotions} from './counterPromotions';
import {deletePromotion} from './deletePromotion';
import type {Shop} from './whileShopPromotionsBusy';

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
 * Returns the fields by which a request and a promotion on the server are compared. For missing fields, the server may
 * return null or an empty text.
 */
const comparableFields = (fields: {[field: string]: unknown}) => ({
  ...Object.fromEntries(plainFields.map(name => [name, fields[name] || undefined])),
  startDate: timeOf(fields.startDate),
  endDate: timeOf(fields.endDate),
  menuItemIds: Array.isArray(fields.menuItemIds) ? fields.menuItemIds.map(String).sort() : undefined,
  quotaLimit: fields.quotaLimit || undefined,
});

/**
 * Creates a store-front promotion or a reward. If an earlier try has created it, but the response was lost, it isn't
 * created twice. If staff have changed the form since that try, the created one is deleted first, since the server
 * can't change it. `formId`: the `useId()` of the form.
 */
export const makeCounterPromotion = (
  formId: string,
  {kind, body, imageUrl, shop}: NewPromotion,
): AppThunk<Promise<RestPromotion>> =>
  createRecordOnce({
    formId,
    read: () => counterPromotions.readCounterPromotions(kind, shop),
    edited: {...comparableFields(body), isOn: body.active !== false, shopId: shop.id},
    photo: imageUrl,
    toRequest: (record: RestPromotion, request) => {
      const quota = record.quota as {limit?: unknown} | undefined;
      const isRecordOn = record.active !== false;
      return {
        ...request,
        ...comparableFields({...record, quotaLimit: quota?.limit}),
        // The server creates promotions switched on, so a request for "off" also matches a promotion that is on.
        isOn: request.isOn && isRecordOn,
      };
    },
    save: created => async dispatch => {
      if (created) await dispatch(deletePromotion(created.id, kind, shop));
      const create =
        kind === PromotionType.CRM ? counterPromotions.createCRMPromotion : counterPromotions.createOfflinePromotion;
      return dispatch(create(body, shop));
    },
    reload: counterPromotions.getPromotion,
  });
