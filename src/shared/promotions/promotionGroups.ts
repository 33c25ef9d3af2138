import {useAppSelector} from '@/store/hooks';
import {useIsBundleMenuGroup} from './bundleNames';

type Names = {primary?: string | null};

// Promotions know their groups by the names, which stand in the menu in one language, whichever the app speaks.

/** Tests whether a partner brand sells in the group of this name. */
export function useIsPartnerMenuGroup() {
  const partners = useAppSelector(({partnerPromotion}) => partnerPromotion.value);
  const names = partners.flatMap(({keywordMenuGroup: keyword}) => [keyword?.th, keyword?.en]);
  return (name?: Names | null) => Boolean(name?.primary && names.includes(name.primary));
}

/** The same for all promotions: one that was renamed would drop out of its promotion. */
export function useIsPromotionGroup() {
  const isPartner = useIsPartnerMenuGroup();
  const isBundle = useIsBundleMenuGroup();
  return (name?: Names | null) => isPartner(name) || isBundle(name);
}
