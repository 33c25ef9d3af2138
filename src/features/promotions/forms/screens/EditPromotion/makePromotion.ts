import {execPromise} from '@/base/execPromise';
import {TGenRoamlyPromotionStatus} from '@/services/graphql/enums';
import type {DeliveryPromotionForm} from '@/shared/promotions/deliveryPromotionForm';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {RoamlyPromotion} from '@/shared/promotions/state/promotion';
import type {Business} from '@/store/business';
import {createRecordOnce} from '@/store/operations/newRecord';
import type {AppThunk} from '@/store/types';

import {formToRequest, toForm} from './promotionForm';

const {Unavailable} = TGenRoamlyPromotionStatus;

/**
 * Creates a promotion on the delivery service, or updates it if an earlier try has created it, but the response was
 * lost. `formId`: the `useId()` of the form.
 */
export const makePromotion =
  (formId: string, input: DeliveryPromotionForm, shop: Business): AppThunk<Promise<unknown>> =>
  async dispatch => {
    const {updateSelfPromotion, createSelfPromotion} = actionsPromotion;
    const {photo, ...terms} = input;
    const {publicId} = shop.businessInformation;
    const createOnce = createRecordOnce({
      formId,
      read: () => actionsPromotion.readRoamlyPromotions(publicId),
      edited: {...terms, publicId},
      photo: photo.largeUrl,
      // The result is compared with the request. Copies `published` and `status`, since they may differ: the server
      // switches every new promotion on, even if staff want it off.
      toRequest(record: RoamlyPromotion, {published, status}) {
        const {photo: _photo, ...recordTerms} = formToRequest(toForm(record));
        return {...recordTerms, publicId, published, status};
      },
      save: (created): AppThunk<Promise<object>> =>
        created
          ? updateSelfPromotion(created.id, {...input, status: created.status ?? ''}, created, shop)
          : createSelfPromotion(input, shop),
      reload: actionsPromotion.getRoamlyPromotion,
    });
    const saved = await dispatch(createOnce);
    // A promotion from an earlier try may still be on. `createSelfPromotion` switches a new promotion off itself, and
    // returns no `id`.
    const isFromEarlierTry = 'id' in saved;
    if (isFromEarlierTry && !input.published && saved.status !== Unavailable) {
      await execPromise(dispatch(actionsPromotion.updateSelfPromotionStatus(saved.id, Unavailable, shop)));
    }
  };
