import {getRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';

type TextKey = 'promotion.exceedLimitPromotion' | 'minimumPurchasePromotion.exceedLimitPromotion';

export const showLimitAlert = (textKey: TextKey, limit: number) =>
  actionsAlert.setCustomAlert(t(`${textKey}.title`), t(`${textKey}.description`, {limit, value: limit}), [
    {text: t(`${textKey}.understand`)},
  ]);

/**
 * Returns true if the shop has reached its limit of active and upcoming order discounts, and shows an alert then.
 * Returns false if they haven't been counted.
 */
export const refuseAtOrderDiscountLimit = (): AppThunk<boolean> => (dispatch, getState) => {
  const {limitPromotion} = getRemoteConfigValue('minimumPurchasePromotionConfig');
  const {numberOfEntities: count = 0} = getState().promotion.minimumPurchasePromotions;
  if (count < limitPromotion) return false;
  dispatch(showLimitAlert('minimumPurchasePromotion.exceedLimitPromotion', limitPromotion));
  return true;
};
