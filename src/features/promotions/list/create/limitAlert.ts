import {getRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';

type Texts = 'promotion.exceedLimitPromotion' | 'minimumPurchasePromotion.exceedLimitPromotion';

/** Tells that as many promotions run, or are to come, as may. */
export const showLimitAlert = (texts: Texts, limit: number) =>
  actionsAlert.setCustomAlert(t(`${texts}.title`), t(`${texts}.description`, {limit, value: limit}), [
    {text: t(`${texts}.understand`)},
  ]);

/** Whether as many order discounts run, or are to come, as may; if so, it tells the user. Nothing counted is no limit. */
export const refuseAtOrderDiscountLimit = (): AppThunk<boolean> => (dispatch, getState) => {
  const {limitPromotion} = getRemoteConfigValue('minimumPurchasePromotionConfig');
  const {numberOfEntities = 0} = getState().promotion.minimumPurchasePromotions;
  if (numberOfEntities < limitPromotion) return false;
  dispatch(showLimitAlert('minimumPurchasePromotion.exceedLimitPromotion', limitPromotion));
  return true;
};
