import {runWithoutUnsavedCheck} from '@/base/unsavedCheck';
import {useBackTo} from '@/ui/useBackTo';

import type {PromotionListParams} from '../../list/screens/PromotionList/useHandleParams';

/**
 * Returns a function that goes from a saved form to the promotion list. The earlier steps of the form close, too,
 * without asking about unsaved input.
 */
export function useBackToList() {
  const backTo = useBackTo('promotionList');
  return (params: PromotionListParams) => runWithoutUnsavedCheck(() => backTo(params));
}
