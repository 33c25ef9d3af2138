import {ActivityIndicator, StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {NothingFound} from '@/shared/menu/NothingFound';
import {actionsSearchMenuItems} from '@/shared/menu/operations/searchMenuItems';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {LoadingMore} from '@/ui/LoadingMore';
import {LongList} from '@/ui/LongList';
import {NoRows} from '@/ui/NoRows';
import {Orange, Space} from '@/ui/tokens';
import {type ListProps, MenuItem} from './MenuItem';

type Props = ListProps & {text: string /** The results are those of an earlier text. */; isSearching: boolean};

/** What the server finds for the text. */
export function SearchList({restaurantId, text, isSearching, ...row}: Props) {
  const dispatch = useAppDispatch();
  const {results, isFetching, hasFailed} = useAppSelector(({searchMenuItems}) => searchMenuItems);

  const searchAgain = () => void dispatch(actionsSearchMenuItems.getSearchMenu(restaurantId, text));
  const loadMore = () => {
    if (!isSearching) void execPromise(dispatch(actionsSearchMenuItems.loadMoreSearchMenu(restaurantId, text)));
  };
  const spinner = <ActivityIndicator size="large" color={Orange[600]} style={styles.spinner} />;
  return (
    <LongList
      data={results}
      keyboardShouldPersistTaps="handled"
      keyExtractor={(_, index) => String(index)}
      ListEmptyComponent={
        <NoRows isFetching={isSearching} spinner={spinner} hasFailed={hasFailed} retry={searchAgain}>
          <NothingFound />
        </NoRows>
      }
      ListFooterComponent={<LoadingMore isFetching={isFetching} />}
      onEndReached={loadMore}
      onEndReachedThreshold={0.1}
      renderItem={({item}) => <MenuItem {...row} data={item} />}
      testID="selectMenu_results"
    />
  );
}

const styles = StyleSheet.create({spinner: {padding: Space.S16}});
