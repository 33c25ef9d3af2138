/*
 * Keeps input from passing from one order discount form to the next, as the amounts and the limits
 * live in two store slices that outlast the screens. The same thunk empties both slices when the
 * effect starts and when it is cleaned up.
 */
import {useEffect} from 'react';

import type {MinimumPurchasePromotion} from '@/shared/promotions/state/promotion';
import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';

import {actionsEnablePromotionManagePage} from '../state/enablePromotionManagePage';
import {eventMinimumPurchasePromotionPage} from '../state/minimumPurchasePromotionPage';
import {toForms} from './request';

export const emptyForms = (): AppThunk => dispatch => {
  dispatch(eventMinimumPurchasePromotionPage.resetMinimumPurchasePromotion());
  dispatch(actionsEnablePromotionManagePage.resetEnablePromotionManagePage());
};

/** Begins the forms of an order discount afresh, or with the given one. They are emptied when the calling screen goes. */
export function useFreshForms(promotion?: MinimumPurchasePromotion) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    dispatch(emptyForms());
    if (promotion) {
      const {page, quotas} = toForms(promotion);
      dispatch(eventMinimumPurchasePromotionPage.setMinimumPurchasePromotion(page));
      dispatch(actionsEnablePromotionManagePage.setEnablePromotionManagePage(quotas));
    }
    // React also runs this before the effect repeats, so callers must pass the same `promotion`
    // object on each render, or typed input is lost.
    return () => dispatch(emptyForms());
  }, [dispatch, promotion]);
}
