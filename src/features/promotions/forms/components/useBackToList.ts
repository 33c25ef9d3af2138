import type {PromotionType} from '@/shared/promotions/kinds';
import {useBackTo} from '@/ui/useBackTo';

/** Leads from a saved form to the list. */
export const useBackToList = (): ((params?: {promotionType: PromotionType} | {createdSuccess: true}) => void) =>
  useBackTo('promotionList');
