import {leaveFreely} from '@/base/navigate';
import type {PromotionType} from '@/shared/promotions/kinds';
import {useBackTo} from '@/ui/useBackTo';

/** Leads from a saved form to the list. Its earlier steps close as well, and ask nobody: what they hold is saved. */
export function useBackToList() {
  const backTo = useBackTo('promotionList');
  return (params?: {promotionType: PromotionType} | {createdSuccess: true}) => leaveFreely(() => backTo(params));
}
