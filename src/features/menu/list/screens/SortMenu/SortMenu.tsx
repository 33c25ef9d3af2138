/*
 * Connects one menu group to the generic sortable list. `SortServerList` gets the request that
 * reads the items, the way to arrange and draw them, and the request that saves the new order. On
 * saving, `toRequest` reduces the items to their ids, and `sendOrder` turns the position of each
 * id into its number. Without a group or a shop there is nothing to read, so the screen renders
 * nothing.
 */
import {StyleSheet, View} from 'react-native';

import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {formatAmount} from '@/i18n/numbers';
import {getAvailability} from '@/shared/menu/availability';
import {withNewItemsFirst} from '@/shared/menu/menuLists';
import type {ListedMenuItem} from '@/shared/menu/menuRecords';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {useLacksPickup} from '@/shared/menu/pickup';
import {useAppSelector} from '@/store/hooks';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Gray, Orange, Space} from '@/ui/tokens';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {SortServerList} from '../../SortServerList';

type Params = {
  groupId?: string;
  /** Unused. */
  groupGid?: string;
};

/**
 * A component of its own, because it calls a hook for each row. `isOn` only picks the colour; the
 * text comes from the same result.
 */
const MenuStatus = ({menuItem}: {menuItem: ListedMenuItem}) => {
  const {isOn, text} = getAvailability(menuItem, {checksRequiredOptions: false, lacksPickup: useLacksPickup()});
  return (
    <AppText fontSize="S12" color={isOn ? Orange[600] : Gray[500]}>
      {text}
    </AppText>
  );
};

const baht = (amount: number | null | undefined) => `฿${formatAmount(amount)}`;

/**
 * The offline price follows in brackets only if the item has one.
 */
const Item = ({item}: {item: ListedMenuItem}) => (
  <>
    <View style={styles.title}>
      <AppText fontWeight="Bold" numberOfLines={1} style={styles.name}>
        {item.name.primary}
      </AppText>
      <MenuStatus menuItem={item} />
    </View>
    <AppText fontWeight="Bold">
      {baht(item.price?.exact)}
      {item.offlinePrice && <AppText>{` (${t('menu.offline')} ${baht(item.offlinePrice.exact)})`}</AppText>}
    </AppText>
  </>
);

/** Sorts the items of a group. */
const SortMenu: Screen<Params> = ({route}) => {
  // A missing id becomes an empty string, which is falsy: `useLeaveUnless` then gets false, and
  // the check below returns null.
  const {groupId = ''} = route.params;
  useLeaveUnless(Boolean(groupId));
  const restaurantId = useRestaurantId();
  const createdItems = useAppSelector(({menu}) => menu.createdItems);
  // Must stay below the hooks, since React needs the same hooks in the same order at each render.
  if (!groupId || !restaurantId) return null;

  // Numbers start at 1, not at the index 0: the ids "b", "a" are sent as b with `seq` 1 and a with
  // `seq` 2.
  const sendOrder = (ids: string[]) => {
    const items = ids.map((id, index) => ({id, seq: index + 1}));
    return actionsMenu.sortMenuItemsInMenuGroup({menuGroupId: groupId, items});
  };
  return (
    <SortServerList
      // New items come first, as in the menu tab.
      arrange={items => withNewItemsFirst(items, createdItems, groupId)}
      emptyText={t('menu.noItemInThisGroup')}
      read={actionsMenu.readMenuItems(restaurantId, groupId)}
      renderItem={item => <Item item={item} />}
      saveText={t('menu.save_menu_sort')}
      send={sendOrder}
      toRequest={items => items.map(({id}) => id)}
    />
  );
};

const styles = StyleSheet.create({
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  name: {flex: 1},
});

export default SortMenu;
