import {restoreOnClose} from '@/base/restoreOnClose';
import {getStore} from '@/store/current';

import {actionsEnablePromotionManagePage} from './state/enablePromotionManagePage';
import {eventMinimumPurchasePromotionPage} from './state/minimumPurchasePromotionPage';

const {resetMinimumPurchasePromotion, setMinimumPurchasePromotion} = eventMinimumPurchasePromotionPage;
const {resetEnablePromotionManagePage, setEnablePromotionManagePage} = actionsEnablePromotionManagePage;

// The store has one copy of each form, but a link can open a second page with the same form. So the second page saves
// the input of the first one when it opens, and restores it when it closes.

/** Empties the first page of a new order discount. Returns a function that restores the earlier input. */
const setAsideFirstPage = restoreOnClose(() => {
  const {dispatch, getState} = getStore();
  const page = getState().ui.minimumPurchasePromotionPage;
  dispatch(resetMinimumPurchasePromotion());
  return () => dispatch(setMinimumPurchasePromotion(page));
});

/** Empties the limits (quotas) of a discount. Returns a function that restores the earlier input. */
export const setAsideQuotas = restoreOnClose(() => {
  const {dispatch, getState} = getStore();
  const quotas = getState().ui.enablePromotionManagePage;
  dispatch(resetEnablePromotionManagePage());
  return () => dispatch(setEnablePromotionManagePage(quotas));
});

/** Like `setAsideQuotas`, but for the whole form of an order discount. */
export function setAsideOrderDiscount() {
  const restoreFirstPage = setAsideFirstPage();
  const restoreQuotas = setAsideQuotas();
  return () => {
    restoreFirstPage();
    restoreQuotas();
  };
}
