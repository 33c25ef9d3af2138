import {runWithoutUnsavedCheck} from '@/base/navigate';
import {useBackTo} from '@/ui/useBackTo';

import type {PromotionListParams} from '../../list/screens/PromotionList/useHandleParams';

/** Leads from a saved form to the list. Its earlier steps close as well, and ask nobody: what they hold is saved. */
export function useBackToList() {
  const backTo = useBackTo('promotionList');
  return (params: PromotionListParams) => runWithoutUnsavedCheck(() => backTo(params));
}
