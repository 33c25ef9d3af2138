/*
 * Works on the store alone, without arguments or hooks, so both forms of this page can call it in
 * their submit handlers. The three limits are checked together, so that their errors show at once.
 */
import {getStore} from '@/store/current';

import {limitFault} from '../../limitFault';
import type {DiscountTerms} from '../../menuDiscount/requests';
import {actionsEnablePromotionManagePage} from '../../state/enablePromotionManagePage';

/** Returns the limits in the form as part of a request. If one is invalid, shows its error and returns undefined. */
export function validateLimits(): Omit<DiscountTerms, 'noExpired'> | undefined {
  const {dispatch, getState} = getStore();
  const page = getState().ui.enablePromotionManagePage;
  const quotaFault = limitFault(page.limitPromotion, page.amountPromotion);
  const orderFault = limitFault(page.limitPerOrder, page.amountPerOrder);
  const userFault = limitFault(page.limitPerUser, page.amountPerUser);
  const error = {
    ...page.error,
    errPromotion: quotaFault === 'missing',
    errNumPromotion: quotaFault === 'wrong',
    errPerOrder: orderFault === 'missing',
    errNumOrder: orderFault === 'wrong',
    errPerUser: userFault === 'missing',
    errNumUser: userFault === 'wrong',
  };
  // Dispatched for valid input too, so that flags from an earlier attempt are cleared.
  dispatch(actionsEnablePromotionManagePage.setEnablePromotionManagePage({error}));
  if (quotaFault || orderFault || userFault) return undefined;
  // With `limitPromotion` on and `50` typed, the quota is 50; a limit that is off gives 0,
  // whatever its text.
  return {
    quota: page.limitPromotion ? Number(page.amountPromotion) : 0,
    limitPerOrder: page.limitPerOrder ? Number(page.amountPerOrder) : 0,
    limitPerUser: page.limitPerUser ? Number(page.amountPerUser) : 0,
    enable: page.active,
  };
}
