import {useLayoutEffect, useState} from 'react';

import type {MinimumPurchasePromotion} from '@/shared/promotions/state/promotion';
import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {beginForms} from '../beginForms';
import {actionsEnablePromotionManagePage} from '../state/enablePromotionManagePage';
import {eventMinimumPurchasePromotionPage} from '../state/minimumPurchasePromotionPage';
import {toForms} from './request';

/**
 * Begins the forms of an order discount afresh, or with the given one, for as long as the calling screen is open. Tells
 * whether that is done: before, they may hold another one.
 */
export function useInitOrderDiscountForms(promotion?: MinimumPurchasePromotion): boolean {
  const dispatch = useAppDispatch();
  const page = useAppSelector(({ui}) => ui.minimumPurchasePromotionPage);
  const [pageBefore] = useState(page);
  useLayoutEffect(() => {
    const end = beginForms();
    if (promotion) {
      const forms = toForms(promotion);
      dispatch(eventMinimumPurchasePromotionPage.setMinimumPurchasePromotion(forms.page));
      dispatch(actionsEnablePromotionManagePage.setEnablePromotionManagePage(forms.quotas));
    }
    return end;
  }, [dispatch, promotion]);
  return page !== pageBefore;
}
