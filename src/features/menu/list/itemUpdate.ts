/*
 * Builds the complete input of an item update from a loaded item and a small change. The copied
 * fields come first and the change is spread over them, so the order of the properties decides
 * which value wins. Names and descriptions are merged one language at a time, while channels are
 * replaced as a whole list.
 */
import type {MenuItemInput, UpdateMenuInput} from '@/services/graphql/types.generated';
import type {MenuItem, WholeItem} from '@/shared/menu/menuRecords';

/**
 * The ids are left out because they come from `requireData`. Names and descriptions may hold just
 * the languages that change.
 */
type Change = Partial<Omit<MenuItemInput, 'id' | 'restaurantId' | 'name' | 'description'>> & {
  name?: Partial<MenuItemInput['name']>;
  description?: Partial<MenuItemInput['name']>;
};

/**
 * Returns an update that changes the item's fields in `newMenuItem`. The server resets missing fields, so all others
 * are copied from `menuItem`, except the photo: always pass its `photoId`.
 */
export function mapUpdateMenuItemInput({
  requireData: {userId, businessId, menuId},
  menuItem,
  newMenuItem,
  newChannels,
}: {
  requireData: {userId: number; businessId: number; menuId: string};
  menuItem: MenuItem;
  newMenuItem: Change;
  /**
   * If left out, the item's channels are sent again. An empty list is sent as it is.
   */
  newChannels?: UpdateMenuInput['channels'];
}): UpdateMenuInput {
  const {unit} = menuItem;
  // With a price of 60, the change `{price: 0}` sends 0, and `{name: {primary: ''}}` empties that
  // name but keeps the Thai one. A key that is present with the value undefined also replaces the
  // copied value, so leave out the keys that should stay.
  return {
    userId,
    menu: {
      id: menuId,
      restaurantId: businessId,
      price: menuItem.price?.exact,
      selfPickupPrice: menuItem.selfPickupPrice?.exact ?? undefined,
      offlinePrice: menuItem.offlinePrice?.exact ?? undefined,
      deliveryAvailable: menuItem.deliveryAvailable ?? true,
      selfPickupAvailable: menuItem.selfPickupAvailable,
      offlineAvailable: menuItem.offlineAvailable,
      recommended: menuItem.recommended ?? false,
      outOfStock: menuItem.outOfStock ?? false,
      hideFromKelvra: menuItem.hideFromKelvra ?? false,
      nonVat: menuItem.nonVat ?? undefined,
      menuGroupIds: menuItem.menuGroupIds ?? [],
      propertyIds: menuItem.properties?.map(({id}) => id) ?? [],
      menuStatus: menuItem.availableStatus,
      unit: unit ? {unitCount: unit.unitCount, unitId: unit.unitId, unitSize: unit.unitSize} : undefined,
      photoId: undefined,
      selectedDefaultPhotoId: undefined,
      ...newMenuItem,
      name: {...menuItem.name, ...newMenuItem.name},
      description: {primary: '', ...menuItem.description, ...newMenuItem.description},
    } satisfies WholeItem,
    channels:
      newChannels ?? menuItem.multiChannels?.map(({id, active, channelPrice: price}) => ({id, active, price})) ?? [],
  };
}
