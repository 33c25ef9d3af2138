import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {
  eventMinimumPurchasePromotionPage,
  type MinimumPurchasePromotionPage,
} from '../state/minimumPurchasePromotionPage';

/** Returns the order discount in the form, and a function that changes its fields. */
export function useOrderDiscount() {
  const dispatch = useAppDispatch();
  const form = useAppSelector(({ui}) => ui.minimumPurchasePromotionPage);
  const change = (fields: Partial<MinimumPurchasePromotionPage>) =>
    void dispatch(eventMinimumPurchasePromotionPage.setMinimumPurchasePromotion(fields));
  return [form, change] as const;
}
