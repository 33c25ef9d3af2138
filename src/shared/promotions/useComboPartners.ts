import {useAppSelector} from '@/store/hooks';
import {useEnsureLoaded} from '@/store/useEnsureLoaded';

import {actionsPartnerPromotion} from './operations/partnerPromotion';

/** The partner brands with which shops sell combos. Nothing is known before the server has told it. */
export function useComboPartners() {
  const partners = useAppSelector(({partnerPromotion}) => partnerPromotion.value);
  const [load, hasFailed, isLoading] = useEnsureLoaded(
    partners !== undefined,
    actionsPartnerPromotion.getPartnerPromotionConfig,
  );
  return {partners, load, hasFailed, isLoading};
}
