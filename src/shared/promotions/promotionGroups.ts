import {fireAndForget} from '@/base/fireAndForget';
import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import {useAppDispatch} from '@/store/hooks';
import {useIsBundleMenuGroup} from './bundleNames';
import {actionsPartnerPromotion} from './operations/partnerPromotion';
import {useComboPartners} from './useComboPartners';

type Names = {primary?: string | null};

// Promotions recognize their menu groups by the name, which doesn't depend on the app's language.

/**
 * Returns a function that is true for the name of a partner brand's menu group. It returns undefined while the brands
 * load: staff can't rename groups then. If the brands fail to load, it returns false, so that staff can.
 */
export function useIsPartnerMenuGroup() {
  const dispatch = useAppDispatch();
  const {partners, hasFailed} = useComboPartners();
  // Not by the `load` of `useComboPartners`: it resets `hasFailed`, so staff couldn't rename groups meanwhile.
  useRetryOnReconnect(() => fireAndForget(dispatch(actionsPartnerPromotion.getPartnerPromotionConfig())), hasFailed);
  const names = partners?.flatMap(({keywordMenuGroup: keyword}) => [keyword?.th, keyword?.en]);
  return (name?: Names | null): boolean | undefined => {
    if (!name?.primary || hasFailed) return false;
    return names?.includes(name.primary);
  };
}

/**
 * Returns a function that is true for the name of a promotion's menu group, and undefined while loading. If staff
 * renamed such a group, the promotion would lose it.
 */
export function useIsPromotionGroup() {
  const isPartner = useIsPartnerMenuGroup();
  const isBundle = useIsBundleMenuGroup();
  return (name?: Names | null) => isBundle(name) || isPartner(name);
}
