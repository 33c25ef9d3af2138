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

/** Begins the limits of a discount afresh, for the page that calls. What it gives ends them. */
export const beginQuotas = restoreOnClose(() => {
  const {dispatch, getState} = getStore();
  const quotas = getState().ui.enablePromotionManagePage;
  dispatch(resetEnablePromotionManagePage());
  return () => dispatch(setEnablePromotionManagePage(quotas));
});

/** The same for an order discount, with its limits. */
export function beginForms() {
  const endPage = beginPage();
  const endQuotas = beginQuotas();
  return () => {
    endPage();
    endQuotas();
  };
}
