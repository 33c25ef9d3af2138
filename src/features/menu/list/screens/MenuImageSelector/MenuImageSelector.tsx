import {useMemo} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {GroupedMenu} from '@/shared/menu/GroupedMenu';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {useAppSelector} from '@/store/hooks';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Gray, Radius, Space} from '@/ui/tokens';

import {useLoadMenuGroups} from '../../useLoadMenuGroups';

type Params = {
  /** Called with the address of the photo. Has to close the selector. */
  onSelect?: (address: string) => void;
};

const COLUMNS = 3;

const noGroups: MenuGroup[] = [];

/**
 * Returns functions for the rows of photos in a group. Each photo comes once, and only loaded items count.
 * `GroupedMenu` draws a row for each id, so the address of a row's first photo is the row's id.
 */
function usePhotoRows() {
  const items = useAppSelector(({menu}) => menu.value.items);
  return useMemo(() => {
    const photoById = new Map(items.map(({id, photo}) => [id, photo?.largeUrl]));
    const photosOf = ({menuGids}: MenuGroup) => [...new Set(menuGids.flatMap(id => photoById.get(id) || []))];
    const rowIdsOf = (group: MenuGroup) => photosOf(group).filter((_, index) => index % COLUMNS === 0);
    const getPhotosOfRow = (rowId: string, group: MenuGroup) => {
      const photos = photosOf(group);
      const start = photos.indexOf(rowId);
      return photos.slice(start, start + COLUMNS);
    };
    return {rowIdsOf, getPhotosOfRow};
  }, [items]);
}

/** Lets staff choose a photo from the items on the menu. */
const MenuImageSelector: Screen<Params> = ({route}) => {
  const {businessId, hasGroups} = useLoadMenuGroups();
  const groups = useAppSelector(({menu}) => menu.value.groups);
  const {rowIdsOf, getPhotosOfRow} = usePhotoRows();
  const {onSelect} = route.params;

  const renderRow = (rowId: string, group: MenuGroup) => (
    <View style={styles.row}>
      {getPhotosOfRow(rowId, group).map(address => (
        <TouchableOpacity
          key={address}
          // A deep link has no `onSelect`.
          onPress={() => typeof onSelect === 'function' && onSelect(address)}
          style={styles.cell}
          testID={`menuImageSelector_${address}`}
        >
          <Image source={{uri: address}} style={styles.photo} />
        </TouchableOpacity>
      ))}
    </View>
  );
  return (
    <CustomSafeAreaView style={styles.page} testID="menuImageSelector_page">
      <View style={styles.list}>
        <GroupedMenu
          businessId={businessId}
          groups={hasGroups ? groups : noGroups}
          itemsOf={rowIdsOf}
          renderItem={renderRow}
          emptyText={t('share.noImageInGroup')}
        />
      </View>
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  list: {...Column.List, flex: 1},
  row: {flexDirection: 'row', alignSelf: 'center', width: '100%', maxWidth: 360},
  cell: {width: `${100 / COLUMNS}%`, aspectRatio: 1, padding: Space.S4},
  photo: {flex: 1, borderRadius: Radius.R8, backgroundColor: Gray[50]},
});

export default MenuImageSelector;
