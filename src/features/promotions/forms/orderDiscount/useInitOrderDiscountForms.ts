import {useLayoutEffect, useState} from 'react';

import type {MinimumPurchasePromotion} from '@/shared/promotions/state/promotion';
import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {setAsideOrderDiscount} from '../setAsideForms';
import {actionsEnablePromotionManagePage} from '../state/enablePromotionManagePage';
import {eventMinimumPurchasePromotionPage} from '../state/minimumPurchasePromotionPage';
import {toForms} from './request';

/**
 * Empties the form of an order discount, or fills it with `promotion`. When the calling screen closes, the earlier
 * input returns. Don't show the form until the result is true: it may contain the discount of another screen.
 */
export function useInitOrderDiscountForms(promotion?: MinimumPurchasePromotion): boolean {
  const dispatch = useAppDispatch();
  const form = useAppSelector(({ui}) => ui.minimumPurchasePromotionPage);
  const [formBeforeInit] = useState(form);
  useLayoutEffect(() => {
    const restore = setAsideOrderDiscount();
    if (promotion) {
      const filled = toForms(promotion);
      dispatch(eventMinimumPurchasePromotionPage.setMinimumPurchasePromotion(filled.form));
      dispatch(actionsEnablePromotionManagePage.setEnablePromotionManagePage(filled.quotas));
    }
    return restore;
  }, [dispatch, promotion]);
  // The effect always puts a new object into the store.
  const isReady = form !== formBeforeInit;
  return isReady;
}
