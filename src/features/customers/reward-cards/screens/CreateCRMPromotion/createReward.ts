import {execPromise} from '@/base/execPromise';
import {PromotionType} from '@/shared/promotions/kinds';
import {makeCounterPromotion} from '@/shared/promotions/operations/makeCounterPromotion';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import type {Business} from '@/store/business';
import type {SentPhoto} from '@/store/operations/image';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';

import type {CardSetup} from '../../cardSettings';
import {type RewardForm, toRewardInput} from './rewardForm';

/** Saves the card's settings and switches the card on. */
const setUpCard =
  (formId: string, {businessInformation}: Business, cardSetup: CardSetup): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const restaurantId = businessInformation.publicId;
    await dispatch(actionsCRM.setUp(formId, {...cardSetup, restaurantId}));
    await dispatch(actionsCRM.updateCRMFeatured({restaurantId, crmFeatured: true}));
    const userId = selectUserId(getState());
    if (userId) await execPromise(dispatch(actionsCRM.getCRMSetting({userId, restaurantId})));
  };

type NewReward = {
  /** The `useId()` of the page. A retry with the same id creates no second reward. */
  formId: string;
  form: RewardForm;
  photo?: SentPhoto;
  isPosForm: boolean;
  cardSetup?: CardSetup;
};

/** Creates a reward. With `cardSetup`, sets up the card first. Stops at the first failure. */
export const createReward =
  (shop: Business, {formId, form, photo, isPosForm, cardSetup}: NewReward): AppThunk<Promise<void>> =>
  async dispatch => {
    if (cardSetup) await dispatch(setUpCard(formId, shop, cardSetup));
    const {imageUrl} = form;
    const reward = await dispatch(
      makeCounterPromotion(formId, {
        kind: PromotionType.CRM,
        body: toRewardInput(form, isPosForm, photo),
        imageUrl,
        shop,
      }),
    );
    // The server switches each new reward on. A failure is ignored, since the reward exists by now.
    if (!form.active) await execPromise(dispatch(actionsPromotion.setActivePromotion(reward, false, shop)));
  };
