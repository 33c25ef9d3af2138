import {useId, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {getAvailability} from '@/shared/menu/availability';
import {findMenuItemById, getGroupById} from '@/shared/menu/menuLists';
import {actionsMenu} from '@/shared/menu/operations/menu';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {saveChanges} from '@/store/operations/newestRecord';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Gray, Orange, Space} from '@/ui/tokens';
import {useLeaveUnasked} from '@/ui/useLeaveUnasked';
import {useNextPage} from '@/ui/useNextPage';
import {SortPage} from '../../../SortPage';
import {mayEditGroups} from '../../mayEditGroups';

type Params = {groupId?: string; groupGid?: string};

const noIds: string[] = [];

/** The items of the group as they lie on the screen. Further pages come to the end of them. */
function useRows(groupId: string) {
  const [rows, setRows] = useState<LoadedMenuItem[]>([]);
  const items = useAppSelector(({menu}) => menu.value.items);
  const ids = useAppSelector(({menu}) => getGroupById(menu.value.groups, groupId)?.menuGids ?? noIds);
  const added = ids.filter(id => !findMenuItemById(rows, id)).flatMap(id => findMenuItemById(items, id) ?? []);
  if (added.length > 0) setRows([...rows, ...added]);
  return [rows, setRows, ids] as const;
}

const MenuStatus = ({menuItem}: {menuItem: LoadedMenuItem}) => {
  const {isOn, text} = getAvailability(menuItem, false);
  return (
    <AppText fontSize="S12" color={isOn ? Orange[600] : Gray[500]}>
      {text}
    </AppText>
  );
};

const baht = (amount: number | null | undefined) => `฿${formatNumber(amount, '0,0.00')}`;

const Item = ({item}: {item: LoadedMenuItem}) => (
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
  const {groupId = ''} = route.params;
  useLeaveUnasked(Boolean(groupId));
  const dispatch = useAppDispatch();
  const form = useId();
  const restaurantId = useRestaurantId();
  const [rows, setRows, ids] = useRows(groupId);

  // Sorted, the rows are another array, but still the same page's.
  const nextPage = useNextPage(ids, async () => {
    if (restaurantId) await dispatch(actionsMenu.loadmoreMenuItem(restaurantId, groupId));
  });
  const save = async (before: readonly LoadedMenuItem[]) => {
    if (!restaurantId || rows.length === 0 || !dispatch(mayEditGroups())) return false;
    // Items that the page didn't show stay behind the others.
    const idsIn = (items: readonly {id: string}[]) => items.flatMap(({id}) => (findMenuItemById(rows, id) ? id : []));
    const update = saveChanges({
      form,
      read: actionsMenu.readMenuItems(restaurantId, groupId),
      opened: before,
      edited: idsIn(rows),
      untouched: idsIn,
      send: ids => {
        const items = ids.map((id, index) => ({id, seq: index + 1}));
        return actionsMenu.sortMenuItemsInMenuGroup({menuGroupId: groupId, items});
      },
      reload: () => actionsMenu.getMenuItemByGroupId(restaurantId, groupId),
    });
    const [sorted] = await execPromise(dispatch(update));
    return Boolean(sorted);
  };
  return (
    <SortPage
      data={rows}
      keyExtractor={({id}) => id}
      onSave={save}
      renderItem={item => <Item item={item} />}
      saveText={t('menu.save_menu_sort')}
      setData={setRows}
      {...nextPage}
    />
  );
};

const styles = StyleSheet.create({
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  name: {flex: 1},
});

export default SortMenu;
