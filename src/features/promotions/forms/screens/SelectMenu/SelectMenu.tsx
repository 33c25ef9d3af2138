import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {CUSTOMER_TYPE} from '@/base/constants/orders';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {MenuItemDisplayOptionContext} from '@/shared/menu/Prices';
import {useRestaurant} from '@/store/useRestaurant';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Spinner} from '@/ui/Spinner';
import {Column, Gray} from '@/ui/tokens';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import type {ItemFilters, PickerItem} from './filters';
import {InputSearch} from './InputSearch';
import {MenuList} from './MenuList';
import {SearchList} from './SearchList';
import {useMenuSearch} from './useMenuSearch';

type Params = ItemFilters & {
  /**
   * Called with the chosen item. The picker stays open until this function closes it. If the function returns a
   * promise, a spinner shows meanwhile.
   */
  onSelectMenu?: (item: PickerItem) => unknown;
  /** The shop whose menu is shown: by default the page's shop. */
  restaurant?: {id: number};
  /** A `CUSTOMER_TYPE`: only the prices for this way of ordering are shown. */
  customerType?: string;
};

const pricesFor = (type: string | undefined) => ({
  showDeliveryPrice: !type || type === CUSTOMER_TYPE.DELIVERY,
  showPickupPrice: !type || type === CUSTOMER_TYPE.PICKUP,
  showOfflinePrice: !type || type === CUSTOMER_TYPE.DINE_IN,
});

type PickerProps = Omit<Params, 'restaurant'> & {restaurantId: number};

function MenuPicker({restaurantId, onSelectMenu, customerType, ...filters}: PickerProps) {
  const [prices] = useState(() => pricesFor(customerType));
  const {text, change, isSearching} = useMenuSearch(restaurantId);
  const [select, isSelecting] = useOneAtATime(async (item: PickerItem) => onSelectMenu?.(item));
  const listProps = {...filters, restaurantId, onSelectMenu: select};
  return (
    <MenuItemDisplayOptionContext value={prices}>
      <Spinner visible={isSelecting} />
      <InputSearch text={text} onChange={change} />
      <View style={styles.list}>
        {text ? <SearchList {...listProps} isSearching={isSearching} /> : <MenuList {...listProps} />}
      </View>
    </MenuItemDisplayOptionContext>
  );
}

/** Lets staff choose a menu item for the screen that opened the picker. */
const SelectMenu: Screen<Params> = ({route}) => {
  const {restaurant, ...params} = route.params;
  const pageShopId = useRestaurant()?.id;
  // The picker keeps the shop with which it was opened.
  const [givenId] = useState(restaurant?.id);
  const restaurantId = givenId ?? pageShopId;

  // A deep link can only pass texts, so no screen would get the chosen item.
  const hasHandler = typeof params.onSelectMenu === 'function';
  useLeaveUnless(hasHandler);
  return (
    <CustomSafeAreaView style={styles.page} testID="selectMenu_page">
      {hasHandler && restaurantId !== undefined && <MenuPicker {...params} restaurantId={restaurantId} />}
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  list: {...Column.List, flex: 1},
});

export default SelectMenu;
