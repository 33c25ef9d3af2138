import {getRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';

/** Whether as many order discounts run, or are to come, as may; if so, it tells the user. */
export const refuseAtOrderDiscountLimit = (): AppThunk<boolean> => (dispatch, getState) => {
  const {limitPromotion} = getRemoteConfigValue('minimumPurchasePromotionConfig');
  if (getState().promotion.minimumPurchasePromotions.numberOfEntities < limitPromotion) return false;
  const texts = 'minimumPurchasePromotion.exceedLimitPromotion';
  dispatch(
    actionsAlert.setCustomAlert(t(`${texts}.title`), t(`${texts}.description`, {value: limitPromotion}), [
      {text: t(`${texts}.understand`)},
    ]),
  );
  return true;
};
