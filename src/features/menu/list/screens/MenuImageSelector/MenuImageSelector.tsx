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

/** Returns a function that lists the photos of a group, each one once. Only loaded items count. */
function usePhotos() {
  const items = useAppSelector(({menu}) => menu.value.items);
  return useMemo(() => {
    const photos = new Map(items.map(({id, photo}) => [id, photo?.largeUrl]));
    return ({menuGids}: MenuGroup) => [...new Set(menuGids.flatMap(id => photos.get(id) || []))];
  }, [items]);
}

/** Lets staff choose a photo from the items on the menu. */
const MenuImageSelector: Screen<Params> = ({route}) => {
  const {businessId, hasGroups} = useLoadMenuGroups();
  const groups = useAppSelector(({menu}) => menu.value.groups);
  const photosOf = usePhotos();
  const {onSelect} = route.params;

  // The first photo of each row stands for the row.
  const firstPhotosOfRows = (group: MenuGroup) => photosOf(group).filter((_, index) => index % COLUMNS === 0);
  const renderRow = (firstPhoto: string, group: MenuGroup) => {
    const photos = photosOf(group);
    const start = photos.indexOf(firstPhoto);
    return (
      <View style={styles.row}>
        {photos.slice(start, start + COLUMNS).map(address => (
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
  };
  return (
    <CustomSafeAreaView style={styles.page} testID="menuImageSelector_page">
      <View style={styles.list}>
        <GroupedMenu
          businessId={businessId}
          groups={hasGroups ? groups : noGroups}
          itemsOf={firstPhotosOfRows}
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
