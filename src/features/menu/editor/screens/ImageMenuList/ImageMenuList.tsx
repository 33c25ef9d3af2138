/*
 * Displays the photos of the `defaultMenuMartPhoto` slice in a grid of three columns and asks for
 * further pages as the list needs them. This screen starts no search of its own: it shows what the
 * slice already holds. Tapping a tile opens that photo alone, and the route params go along with
 * it, so the callback for the choice reaches the next screen unchanged.
 */
import {Image, StyleSheet, useWindowDimensions, View} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {NothingFound} from '@/shared/menu/NothingFound';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FlatList} from '@/ui/FlatList';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Gray, Space} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {WaitingPage} from '@/ui/WaitingPage';
import {actionsDefaultMenuMartPhoto} from '../../operations/defaultMenuMartPhoto';
import type {ChooseDefaultPhoto} from '../../state/defaultMenuMartPhoto';

type Params = {title?: string; onSelectDefaultPhoto?: ChooseDefaultPhoto};

/** Lets staff choose one of the platform's photos that fit the name of an item. */
const ImageMenuList: Screen<Params> = ({route}) => {
  const dispatch = useAppDispatch();
  const {width} = useWindowDimensions();
  // A third of the list's width, which makes tiles roughly square. The cap matters on wide
  // windows, where the list stops growing. If the window is 390 wide and the cap is larger, the
  // height is 130.
  const height = Math.min(width, Column.List.maxWidth) / 3;
  // `isFetching` decides what an empty list means: still waiting, or nothing found.
  const {value: photos, isFetching} = useAppSelector(({defaultMenuMartPhoto}) => defaultMenuMartPhoto);
  const nextPageProps = useNextPageProps(photos.data, () => dispatch(actionsDefaultMenuMartPhoto.loadMorePhoto()));
  return (
    <CustomSafeAreaView style={styles.page} testID="imageMenuList_page">
      <FlatList
        contentContainerStyle={Column.List}
        data={photos.data}
        keyExtractor={({id}) => id}
        ListEmptyComponent={isFetching ? <WaitingPage /> : <NothingFound />}
        numColumns={3}
        renderItem={({item}) => (
          <TouchableOpacity
            onPress={() => navigate('imageMenuItem', {...route.params, data: item})}
            style={styles.tile}
            testID={`imageMenuList_${item.id}`}
          >
            {item.largeUrl ? <Image source={{uri: item.largeUrl}} style={{height}} /> : <View style={{height}} />}
          </TouchableOpacity>
        )}
        {...nextPageProps}
      />
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  tile: {flex: 1 / 3, padding: Space.S4},
});

export default ImageMenuList;
