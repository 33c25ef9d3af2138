import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {
  eventMinimumPurchasePromotionPage,
  type MinimumPurchasePromotionPage,
} from '../state/minimumPurchasePromotionPage';

/** The order discount in the form, and how to change it. */
export function useOrderDiscount() {
  const dispatch = useAppDispatch();
  const page = useAppSelector(({ui}) => ui.minimumPurchasePromotionPage);
  const change = (fields: Partial<MinimumPurchasePromotionPage>) =>
    void dispatch(eventMinimumPurchasePromotionPage.setMinimumPurchasePromotion(fields));
  return [page, change] as const;
}
