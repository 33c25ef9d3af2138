import {useIsFilterPartnerGroup} from '@/config/flags';
import type {CoreMenuItemFieldsInListFragment} from '@/services/graphql/types.generated';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {useIsBundleMenuGroup, useIsBundleMenuItem} from '@/shared/promotions/bundleNames';
import {getComboKeyword} from '@/shared/promotions/combos';
import {useAppSelector} from '@/store/hooks';

/** An item as the lists have it: its options, groups and sales channels come with `getSingleMenuItemById`. */
export type PickedItem = Omit<CoreMenuItemFieldsInListFragment, 'restaurantId'>;

export type MenuFilters = {
  /** Leaves out what can neither be delivered nor picked up. */
  onlyDelivery?: boolean;
  /** Leaves out what a partner brand or a bundle has made. */
  noPartnerItem?: boolean;
};

/** Tests whether a group is one in which a partner brand sells. */
export function useIsPartnerMenuGroup() {
  const partners = useAppSelector(({partnerPromotion}) => partnerPromotion.value);
  const names = partners.flatMap(({keywordMenuGroup: keyword}) => [keyword?.th, keyword?.en]);
  return ({name}: Pick<MenuGroup, 'name'>) => Boolean(name?.primary) && names.includes(name.primary);
}

export function useIsGroupLeftOut({noPartnerItem}: MenuFilters) {
  const hidesPartners = useIsFilterPartnerGroup() && noPartnerItem;
  const isPartner = useIsPartnerMenuGroup();
  const isBundle = useIsBundleMenuGroup();
  return (group: MenuGroup) => hidesPartners && (isPartner(group) || isBundle(group.name));
}

export function useIsItemLeftOut({noPartnerItem, onlyDelivery}: MenuFilters) {
  const hidesBundles = useIsFilterPartnerGroup();
  const isBundle = useIsBundleMenuItem();
  const comboKeyword = getComboKeyword(
    'th',
    useAppSelector(({ui}) => ui.comboPromotionPage.partnerConfig),
  );

  const isPartnerItem = ({partnerMenuItemId, name}: PickedItem) =>
    Boolean(partnerMenuItemId) ||
    (hidesBundles && isBundle(name)) ||
    (comboKeyword !== '' && name.primary?.includes(comboKeyword));

  return (item: PickedItem) =>
    (noPartnerItem && isPartnerItem(item)) || (onlyDelivery && !item.deliveryAvailable && !item.selfPickupAvailable);
}
