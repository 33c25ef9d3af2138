import {useLayoutEffect, useState} from 'react';

import type {MinimumPurchasePromotion} from '@/shared/promotions/state/promotion';
import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {beginForms} from '../beginForms';
import {actionsEnablePromotionManagePage} from '../state/enablePromotionManagePage';
import {eventMinimumPurchasePromotionPage} from '../state/minimumPurchasePromotionPage';
import {toForms} from './request';

/**
 * Resets the form pages of an order discount, or fills them with `promotion`, while the calling screen is open. Returns
 * false until this is done. Don't show the form before: it may contain the discount of another screen.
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
