import {useEffect, useState} from 'react';

import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {NoRows} from '@/ui/NoRows';
import {useNextPageProps} from '@/ui/useNextPageProps';

import {NothingFound} from './NothingFound';
import {actionsSearchMenuItems} from './operations/searchMenuItems';
import {useLoadPickupSettings} from './pickup';

type Search = {
  restaurantId: number | undefined;
  /** The results for the current text haven't come yet. */
  isSearching: boolean;
  /** The device has searched, so there is no next page. */
  searchesOnDevice?: boolean;
};

type Scrollable = {scrollToOffset: (to: {offset: number; animated: boolean}) => void};

/**
 * Returns a `ref` for the list, which then shows new results from the top. If it stayed at its end, it might never load
 * their next page.
 */
function useScrollToTopAfterSearch(isSearching: boolean) {
  const [list, setList] = useState<Scrollable | null>(null);
  useEffect(() => {
    if (!isSearching) list?.scrollToOffset({offset: 0, animated: false});
  }, [list, isSearching]);
  return setList;
}

/** Returns the props of a list with the search results, except `renderItem`. */
export function useSearchListProps({restaurantId, isSearching, searchesOnDevice = false}: Search) {
  // The rows show prices, also those for self-pickup.
  useLoadPickupSettings();
  const dispatch = useAppDispatch();
  const {search, results, requestId, hasFailed} = useAppSelector(({searchMenuItems}) => searchMenuItems);

  const searchAgain = () => {
    if (restaurantId) void dispatch(actionsSearchMenuItems.getSearchMenu(restaurantId, search));
  };
  const listRef = useScrollToTopAfterSearch(isSearching);
  const nextPageProps = useNextPageProps(results, async () => {
    if (restaurantId && !searchesOnDevice)
      await dispatch(actionsSearchMenuItems.loadMoreSearchMenu(restaurantId, search));
  });
  // `isSearching` is false during a retry after a failure. Then only `requestId` shows that a search is in flight.
  const isFetching = isSearching || requestId !== undefined;
  return {
    ref: listRef,
    data: results,
    keyboardShouldPersistTaps: 'handled' as const,
    ListEmptyComponent: (
      <NoRows isFetching={isFetching} hasFailed={hasFailed} retry={searchAgain}>
        {search !== '' && <NothingFound />}
      </NoRows>
    ),
    ...nextPageProps,
  };
}
