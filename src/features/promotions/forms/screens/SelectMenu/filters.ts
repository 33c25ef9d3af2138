import {useIsFilterPartnerGroup} from '@/config/flags';
import type {CoreMenuItemFieldsInListFragment} from '@/services/graphql/types.generated';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {useIsBundleMenuItem} from '@/shared/promotions/bundleNames';
import {getComboKeyword} from '@/shared/promotions/combos';
import {useIsPromotionGroup} from '@/shared/promotions/promotionGroups';
import {useAppSelector} from '@/store/hooks';

/** An item of the picker. `getSingleMenuItemById` also loads its options, groups and sales channels. */
export type PickerItem = Omit<CoreMenuItemFieldsInListFragment, 'restaurantId'>;

export type MenuFilters = {
  /** Hides items that are neither delivered nor picked up. */
  onlyDelivery?: boolean;
  /** Hides combos, bundles, and items of partner brands. */
  noPartnerItem?: boolean;
};

export type ItemFilters = MenuFilters & {
  /** Returns the item to show and to pass to `onSelectMenu`, or nothing to hide it. */
  checkDisplayMenu?: (item: PickerItem) => PickerItem | null | undefined;
};

/** Returns a function that is true if the picker shows the menu group. */
export function useGroupFilter({noPartnerItem}: MenuFilters) {
  const hidesPromotionGroups = useIsFilterPartnerGroup() && noPartnerItem;
  const isPromotionGroup = useIsPromotionGroup();
  return ({name}: MenuGroup) => !(hidesPromotionGroups && isPromotionGroup(name));
}

/** Returns a function that returns the item to show, or undefined if the picker hides it. */
export function useItemFilter({noPartnerItem, onlyDelivery, checkDisplayMenu = item => item}: ItemFilters) {
  const hidesBundles = useIsFilterPartnerGroup();
  const isBundle = useIsBundleMenuItem();
  // Each combo with this partner has the keyword in its primary name.
  const comboKeyword = getComboKeyword(
    'th',
    useAppSelector(({ui}) => ui.comboPromotionPage.partnerConfig),
  );

  const isPartnerItemOrBundle = ({partnerMenuItemId, name}: PickerItem) => {
    if (partnerMenuItemId) return true;
    const isCombo = comboKeyword !== '' && name.primary?.includes(comboKeyword);
    return isCombo || (hidesBundles && isBundle(name));
  };
  const isHidden = (item: PickerItem) => {
    const isOnDelivery = item.deliveryAvailable || item.selfPickupAvailable;
    return (noPartnerItem && isPartnerItemOrBundle(item)) || (onlyDelivery && !isOnDelivery);
  };

  return (found: PickerItem | null | undefined) => {
    const item = found && checkDisplayMenu(found);
    return item && !isHidden(item) ? item : undefined;
  };
}
