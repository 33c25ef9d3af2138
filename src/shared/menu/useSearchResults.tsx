/*
 * Turns the stored state of the menu search into props for a list: the rows, the element for an
 * empty list, the footer, and the loading at the list's end. The hook keeps no state of its own.
 * It reads the `searchMenuItems` slice and dispatches thunks for a retry or a further page.
 */
import {ActivityIndicator, StyleSheet} from 'react-native';

import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {LoadingMore} from '@/ui/LoadingMore';
import {NoRows} from '@/ui/NoRows';
import {Orange, Space} from '@/ui/tokens';

import {NothingFound} from './NothingFound';
import {actionsSearchMenuItems} from './operations/searchMenuItems';

type Search = {
  restaurantId: number | undefined;
  /** The results are those of an earlier text. */
  isSearching: boolean;
  /** The device found them: there are no more. */
  isLocal?: boolean;
};

/** The results of the search in the menu. Spread them over a list, and give it rows. */
export function useSearchResults({restaurantId, isSearching, isLocal = false}: Search) {
  const dispatch = useAppDispatch();
  const {search, results, asked, isFetching, hasFailed} = useAppSelector(({searchMenuItems}) => searchMenuItems);

  const searchAgain = () => {
    // Without a restaurant id, a retry sends nothing.
    if (restaurantId) void dispatch(actionsSearchMenuItems.getSearchMenu(restaurantId, search));
  };
  const loadMore = () => {
    // While the rows still belong to an earlier text, reaching the end of the list must not ask
    // for a further page.
    if (restaurantId && !isLocal && !isSearching) {
      void dispatch(actionsSearchMenuItems.loadMoreSearchMenu(restaurantId, search));
    }
  };
  const spinner = <ActivityIndicator size="large" color={Orange[600]} style={styles.spinner} />;
  return {
    data: results,
    keyboardShouldPersistTaps: 'handled' as const,
    onEndReached: loadMore,
    onEndReachedThreshold: 0.1,
    ListEmptyComponent: (
      <NoRows
        isFetching={isSearching || asked !== undefined}
        spinner={spinner}
        hasFailed={hasFailed}
        retry={searchAgain}
      >
        {search !== '' && <NothingFound />}
      </NoRows>
    ),
    ListFooterComponent: <LoadingMore isFetching={isFetching} />,
  };
}

const styles = StyleSheet.create({spinner: {padding: Space.S24}});
