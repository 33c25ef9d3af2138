import {restoreOnClose} from '@/base/restoreOnClose';
import {getStore} from '@/store/current';
import type {AppThunk} from '@/store/types';

import {actionsEnablePromotionManagePage} from './state/enablePromotionManagePage';
import {eventMinimumPurchasePromotionPage} from './state/minimumPurchasePromotionPage';

const {resetMinimumPurchasePromotion, setMinimumPurchasePromotion} = eventMinimumPurchasePromotionPage;
const {resetEnablePromotionManagePage, setEnablePromotionManagePage} = actionsEnablePromotionManagePage;

export const resetForms = (): AppThunk => dispatch => {
  dispatch(resetMinimumPurchasePromotion());
  dispatch(resetEnablePromotionManagePage());
};

const beginPage = restoreOnClose(() => {
  const {dispatch, getState} = getStore();
  const page = getState().ui.minimumPurchasePromotionPage;
  dispatch(resetMinimumPurchasePromotion());
  return () => dispatch(setMinimumPurchasePromotion(page));
});

/**
 * Resets the limits of a discount for a page that opens. Returns a function that restores the limits of the page below:
 * call it when the page closes.
 */
export const beginQuotas = restoreOnClose(() => {
  const {dispatch, getState} = getStore();
  const quotas = getState().ui.enablePromotionManagePage;
  dispatch(resetEnablePromotionManagePage());
  return () => dispatch(setEnablePromotionManagePage(quotas));
});

/** Like `beginQuotas`, but for both form pages of an order discount. */
export function beginForms() {
  const endPage = beginPage();
  const endQuotas = beginQuotas();
  return () => {
    endPage();
    endQuotas();
  };
}
