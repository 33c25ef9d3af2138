import {useAppSelector} from '@/store/hooks';
import {useEnsureLoaded} from '@/store/useEnsureLoaded';

import {actionsPartnerPromotion} from './operations/partnerPromotion';

/** Returns the partner brands with which shops sell combos, and loads them if needed. */
export function useComboPartners() {
  const partners = useAppSelector(({partnerPromotion}) => partnerPromotion.value);
  const [load, hasFailed, isLoading] = useEnsureLoaded(
    partners !== undefined,
    actionsPartnerPromotion.getPartnerPromotionConfig,
  );
  return {partners, load, hasFailed, isLoading};
}
