import {useCallback, useState} from 'react';
import {ActivityIndicator, FlatList, type ListRenderItem, StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import type {TGenMenuStatus} from '@/services/graphql/enums';
import {NothingFound} from '@/shared/menu/NothingFound';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsSearchMenuItems} from '@/shared/menu/operations/searchMenuItems';
import {SelectOutOfStockMenuStatusModal} from '@/shared/menu/soldOutDialogs';
import type {FoundMenuItem} from '@/shared/menu/state/searchMenuItems';
import {checkPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {useListedShop} from '@/store/useHeldShop';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {LoadingMore} from '@/ui/LoadingMore';
import {NoRows} from '@/ui/NoRows';
import {SearchField} from '@/ui/SearchField';
import {Column, Gray, Orange, Space} from '@/ui/tokens';

import {SearchMenuItem} from './SearchMenuItem';
import {useMenuSearch} from './useMenuSearch';

const keyOf = ({id}: FoundMenuItem) => id;

/** Finds items of the menu by their names, to edit them and to switch them on and off. */
const SearchMenu: Screen = () => {
  const dispatch = useAppDispatch();
  const restaurantId = useListedShop()?.id;
  const {results, isFetching, hasFailed} = useAppSelector(({searchMenuItems}) => searchMenuItems);
  const canSwitch = useAppSelector(state => hasPermissionInNamespace(state, 'MENU_UPDATE_STATUS'));
  const {text, type, isLocal, isSearching} = useMenuSearch(restaurantId);
  /** The item that is about to be switched off. */
  const [subject, setSubject] = useState<FoundMenuItem>();

  const setStatus = useCallback(
    async (id: string, status: TGenMenuStatus) => {
      if (!restaurantId) return;
      const [changed] = await execPromise(dispatch(actionsMenu.updateMenuStatus({id, restaurantId, status})));
      if (changed && !isLocal) dispatch(actionsSearchMenuItems.updateSearchMenuItems());
    },
    [dispatch, restaurantId, isLocal],
  );
  const onSwitchChange = useCallback(
    (item: FoundMenuItem) => {
      if (!checkPermission('MENU_UPDATE_STATUS')) dispatch(actionsAlert.refuseEdit());
      else if (item.availableStatus === 'AVAILABLE') setSubject(item);
      else void setStatus(item.id, 'AVAILABLE');
    },
    [dispatch, setStatus],
  );
  const searchAgain = () => {
    if (restaurantId) void dispatch(actionsSearchMenuItems.getSearchMenu(restaurantId, text));
  };
  const loadMore = () => {
    if (restaurantId && !isLocal && !isSearching) {
      void execPromise(dispatch(actionsSearchMenuItems.loadMoreSearchMenu(restaurantId, text)));
    }
  };
  const renderItem: ListRenderItem<FoundMenuItem> = useCallback(
    ({item, index}) => (
      <SearchMenuItem item={item} index={index} onSwitchChange={canSwitch ? onSwitchChange : undefined} />
    ),
    [canSwitch, onSwitchChange],
  );
  const loading = <ActivityIndicator size="large" color={Orange[600]} style={styles.loading} />;
  return (
    <CustomSafeAreaView style={styles.page} testID="searchMenu_page">
      <View style={styles.bar}>
        <SearchField
          autoFocus
          clearID="searchMenu_clearSearch"
          onChangeText={type}
          placeholder={t('menu.picker_search')}
          testID="searchMenu_updateSearch"
          value={text}
        />
      </View>
      <FlatList
        data={results}
        keyExtractor={keyOf}
        renderItem={renderItem}
        keyboardShouldPersistTaps="handled"
        onEndReached={loadMore}
        onEndReachedThreshold={0.1}
        windowSize={5}
        ListEmptyComponent={
          <NoRows isFetching={isSearching} spinner={loading} hasFailed={hasFailed} retry={searchAgain}>
            <NothingFound />
          </NoRows>
        }
        ListFooterComponent={<LoadingMore isFetching={isFetching} />}
        style={styles.list}
        testID="searchMenu_results"
      />
      <SelectOutOfStockMenuStatusModal
        isVisible={subject !== undefined}
        onDismiss={() => setSubject(undefined)}
        onSelectMenuStatus={status => {
          if (subject) void setStatus(subject.id, status);
          setSubject(undefined);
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
  loading: {padding: Space.S24},
});

export default SearchMenu;
