import {useIsFilterPartnerGroup} from '@/config/flags';
import type {CoreMenuItemFieldsInListFragment} from '@/services/graphql/types.generated';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {useIsBundleMenuItem} from '@/shared/promotions/bundleNames';
import {getComboKeyword} from '@/shared/promotions/combos';
import {useIsPromotionGroup} from '@/shared/promotions/promotionGroups';
import {useAppSelector} from '@/store/hooks';

/** A menu item as in lists. `getSingleMenuItemById` also loads its options, groups and sales channels. */
export type PickedItem = Omit<CoreMenuItemFieldsInListFragment, 'restaurantId'>;

export type MenuFilters = {
  /** Hides items that are neither delivered nor picked up. */
  onlyDelivery?: boolean;
  /** Hides bundles, and items of partner brands. */
  noPartnerItem?: boolean;
};

/** Returns the item to show and to pass to `onSelectMenu`, or nothing to hide it. */
export type CheckDisplayMenu = (item: PickedItem) => PickedItem | null | undefined;

export type ItemFilters = MenuFilters & {checkDisplayMenu?: CheckDisplayMenu};

/** Returns a function that returns true if the picker shows a menu group. */
export function useGroupFilter({noPartnerItem}: MenuFilters) {
  const hidesPartners = useIsFilterPartnerGroup() && noPartnerItem;
  const isOfPromotion = useIsPromotionGroup();
  return ({name}: MenuGroup) => !(hidesPartners && isOfPromotion(name));
}

/** Returns a function that returns the item to show, or undefined if the picker hides it. */
export function useItemFilter({noPartnerItem, onlyDelivery, checkDisplayMenu = item => item}: ItemFilters) {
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

  const isLeftOut = (item: PickedItem) =>
    (noPartnerItem && isPartnerItem(item)) || (onlyDelivery && !item.deliveryAvailable && !item.selfPickupAvailable);

  return (found: PickedItem | null | undefined) => {
    const item = found && checkDisplayMenu(found);
    return item && !isLeftOut(item) ? item : undefined;
  };
}
