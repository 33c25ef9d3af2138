import {inTurns} from '@/base/inTurns';
import {getStore} from '@/store/current';
import type {AppThunk} from '@/store/types';

import {actionsEnablePromotionManagePage} from './state/enablePromotionManagePage';
import {eventMinimumPurchasePromotionPage} from './state/minimumPurchasePromotionPage';

export const emptyForms = (): AppThunk => dispatch => {
  dispatch(eventMinimumPurchasePromotionPage.resetMinimumPurchasePromotion());
  dispatch(actionsEnablePromotionManagePage.resetEnablePromotionManagePage());
};

/** Begins order discounts and limits afresh, for the page that calls. What it gives ends them. */
export const beginForms = inTurns(() => {
  const {dispatch, getState} = getStore();
  const {minimumPurchasePromotionPage: page, enablePromotionManagePage: quotas} = getState().ui;
  dispatch(emptyForms());
  return () => {
    dispatch(eventMinimumPurchasePromotionPage.setMinimumPurchasePromotion(page));
    dispatch(actionsEnablePromotionManagePage.setEnablePromotionManagePage(quotas));
  };
});
