import {fireAndForget} from '@/base/fireAndForget';
import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import {useAppDispatch} from '@/store/hooks';
import {useIsBundleMenuGroup} from './bundleNames';
import {actionsPartnerPromotion} from './operations/partnerPromotion';
import {useComboPartners} from './useComboPartners';

type Names = {primary?: string | null};

// Promotions know their groups by the names, which stand in the menu in one language, whichever the app speaks.

/**
 * Tests whether a partner brand sells in the group of this name: nothing while that is being asked. When nobody can tell,
 * the groups are the shop's own, or none could be renamed.
 */
export function useIsPartnerMenuGroup() {
  const dispatch = useAppDispatch();
  const {partners, hasFailed} = useComboPartners();
  // Not by `load`: a form that is being filled in isn't locked while this is asked again.
  useRetryOnReconnect(() => fireAndForget(dispatch(actionsPartnerPromotion.getPartnerPromotionConfig())), hasFailed);
  const names = partners?.flatMap(({keywordMenuGroup: keyword}) => [keyword?.th, keyword?.en]);
  return (name?: Names | null): boolean | undefined => {
    if (!name?.primary || hasFailed) return false;
    return names?.includes(name.primary);
  };
}

/** The same for all promotions: one that was renamed would drop out of its promotion. */
export function useIsPromotionGroup() {
  const isPartner = useIsPartnerMenuGroup();
  const isBundle = useIsBundleMenuGroup();
  return (name?: Names | null) => isBundle(name) || isPartner(name);
}
