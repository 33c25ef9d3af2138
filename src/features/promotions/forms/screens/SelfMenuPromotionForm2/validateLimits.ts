import {getStore} from '@/store/current';

import {limitFault} from '../../limitFault';
import type {DiscountTerms} from '../../menuDiscount/requests';
import {actionsEnablePromotionManagePage} from '../../state/enablePromotionManagePage';

/** The limits of the quota form, as they are sent. Where one is wrong, it is marked, and there is nothing to send. */
export function validateLimits(): Omit<DiscountTerms, 'noExpired'> | undefined {
  const {dispatch, getState} = getStore();
  const page = getState().ui.enablePromotionManagePage;
  const quota = limitFault(page.limitPromotion, page.amountPromotion);
  const perOrder = limitFault(page.limitPerOrder, page.amountPerOrder);
  const perUser = limitFault(page.limitPerUser, page.amountPerUser);
  const error = {
    ...page.error,
    errPromotion: quota === 'missing',
    errNumPromotion: quota === 'wrong',
    errPerOrder: perOrder === 'missing',
    errNumOrder: perOrder === 'wrong',
    errPerUser: perUser === 'missing',
    errNumUser: perUser === 'wrong',
  };
  dispatch(actionsEnablePromotionManagePage.setEnablePromotionManagePage({error}));
  if (quota || perOrder || perUser) return undefined;
  return {
    quota: page.limitPromotion ? Number(page.amountPromotion) : 0,
    limitPerOrder: page.limitPerOrder ? Number(page.amountPerOrder) : 0,
    limitPerUser: page.limitPerUser ? Number(page.amountPerUser) : 0,
    enable: page.active,
  };
}
