/*
 * Shows the menu search: a text field, the found items and a dialog that asks for a status before
 * an item is switched off. Typed text goes through `useMenuSearch`, and `useSearchListProps` turns
 * the same restaurant id and search flags into the props of the list. A row reports its switch to
 * `onSwitchChange`, which switches an item on at once, but opens the dialog for an available one.
 * Both ways end in `setStatus`.
 */
import {useCallback, useState} from 'react';
import {type ListRenderItem, StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import type {TGenMenuStatus} from '@/services/graphql/enums';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {SelectOutOfStockMenuStatusModal} from '@/shared/menu/soldOutDialogs';
import type {FoundMenuItem} from '@/shared/menu/state/searchMenuItems';
import {useSearchListProps} from '@/shared/menu/useSearchListProps';
import {checkPermission, useHasPermission} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {actionsAlert} from '@/store/operations/alert';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FlatList} from '@/ui/FlatList';
import {SearchField} from '@/ui/SearchField';
import {Column, Gray, Space} from '@/ui/tokens';

import {SearchMenuItem} from './SearchMenuItem';
import {useMenuSearch} from './useMenuSearch';

const keyOf = ({id}: FoundMenuItem) => id;

/** Searches the menu by name. Staff can edit the items, and switch them on and off. */
const SearchMenu: Screen = () => {
  const dispatch = useAppDispatch();
  // Undefined without a managed shop. Then no search runs, and `setStatus` sends nothing.
  const restaurantId = useShopIfManaged()?.id;
  const canSwitch = useHasPermission('MENU_UPDATE_STATUS');
  const {text, changeText, searchesOnDevice, isSearching} = useMenuSearch(restaurantId);
  const results = useSearchListProps({restaurantId, isSearching, searchesOnDevice});
  // The item that waits for a choice in the dialog. Undefined keeps the dialog hidden, so no
  // separate flag is needed.
  const [itemToSwitchOff, setItemToSwitchOff] = useState<FoundMenuItem>();

  const setStatus = useCallback(
    (id: string, status: TGenMenuStatus) => {
      if (restaurantId) void execPromise(dispatch(actionsMenu.updateMenuStatus({id, restaurantId, status})));
    },
    [dispatch, restaurantId],
  );
  const onSwitchChange = useCallback(
    (item: FoundMenuItem) => {
      // `canSwitch` only decides whether a row gets the handler. The permission is checked again
      // at the press, as it may have changed since the row was rendered.
      if (!checkPermission('MENU_UPDATE_STATUS')) dispatch(actionsAlert.tellNoEditPermission());
      else if (item.availableStatus === 'AVAILABLE') setItemToSwitchOff(item);
      else setStatus(item.id, 'AVAILABLE');
    },
    [dispatch, setStatus],
  );
  // Typing changes neither dependency, so the list keeps the same function while the text changes.
  const renderItem: ListRenderItem<FoundMenuItem> = useCallback(
    ({item, index}) => (
      <SearchMenuItem item={item} index={index} onSwitchChange={canSwitch ? onSwitchChange : undefined} />
    ),
    [canSwitch, onSwitchChange],
  );
  return (
    <CustomSafeAreaView style={styles.page} testID="searchMenu_page">
      <View style={styles.bar}>
        <SearchField
          autoFocus
          clearID="searchMenu_clearSearch"
          onChangeText={changeText}
          placeholder={t('menu.picker_search')}
          testID="searchMenu_updateSearch"
          value={text}
        />
      </View>
      <FlatList
        {...results}
        keyExtractor={keyOf}
        renderItem={renderItem}
        windowSize={5}
        style={styles.list}
        testID="searchMenu_results"
      />
      <SelectOutOfStockMenuStatusModal
        isVisible={itemToSwitchOff !== undefined}
        onDismiss={() => setItemToSwitchOff(undefined)}
        onSelectMenuStatus={status => {
          // Dismissing the dialog skips this step, so the item then keeps its status.
          if (itemToSwitchOff) setStatus(itemToSwitchOff.id, status);
          // Hides the dialog at once. It doesn't wait for the update, whose progress shows in the
          // row.
          setItemToSwitchOff(undefined);
        }}
        testID="searchMenu"
      />
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  bar: {...Column.List, padding: Space.S16, paddingBottom: 0},
  list: {...Column.List, flex: 1},
});

export default SearchMenu;
