import {execPromise} from '@/base/execPromise';
import {TGenRoamlyPromotionStatus} from '@/services/graphql/enums';
import type {DeliveryPromotionForm} from '@/shared/promotions/deliveryPromotionForm';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {RoamlyPromotion} from '@/shared/promotions/state/promotion';
import type {Business} from '@/store/business';
import {createRecordOnce} from '@/store/operations/newRecord';
import type {AppThunk} from '@/store/types';

import {toForm, toPromotion} from './promotionForm';

const {Unavailable} = TGenRoamlyPromotionStatus;

/** Makes the promotion of the form with this `useId()`. */
export const makePromotion =
  (form: string, sent: DeliveryPromotionForm, shop: Business): AppThunk<Promise<unknown>> =>
  async dispatch => {
    const {updateSelfPromotion, createSelfPromotion} = actionsPromotion;
    const {photo, ...terms} = sent;
    const {publicId} = shop.businessInformation;
    const making = createRecordOnce({
      form,
      read: () => actionsPromotion.readRoamlyPromotions(publicId),
      edited: {...terms, publicId},
      photo: photo.largeUrl,
      // Every new one runs, and those that are to wait are switched off afterwards.
      untouched(stored: RoamlyPromotion, {published, status}) {
        const {photo: _photo, ...held} = toPromotion(toForm(stored));
        return {...held, publicId, published, status};
      },
      save: (made): AppThunk<Promise<object>> =>
        made
          ? updateSelfPromotion(made.id, {...sent, status: made.status ?? ''}, made, shop)
          : createSelfPromotion(sent, shop),
      reload: actionsPromotion.getRoamlyPromotion,
    });
    const saved = await dispatch(making);
    if (!sent.published && 'id' in saved && saved.status !== Unavailable) {
      await execPromise(dispatch(actionsPromotion.updateSelfPromotionStatus(saved.id, Unavailable, shop)));
    }
  };
