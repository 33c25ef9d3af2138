import {useEffect, useState} from 'react';

import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {NoRows} from '@/ui/NoRows';
import {useNextPageProps} from '@/ui/useNextPageProps';

import {NothingFound} from './NothingFound';
import {actionsSearchMenuItems} from './operations/searchMenuItems';
import {useLoadPickupSettings} from './pickup';

type Search = {
  restaurantId: number | undefined;
  /** The results are those of an earlier text. */
  isSearching: boolean;
  /** The device found them: there are no more. */
  isLocal?: boolean;
};

type Scrollable = {scrollToOffset: (to: {offset: number; animated: boolean}) => void};

/** The results of the search in the menu. Spread them over a list, and give it rows. */
export function useSearchListProps({restaurantId, isSearching, isLocal = false}: Search) {
  useLoadPickupSettings();
  const dispatch = useAppDispatch();
  const {search, results, asked, hasFailed} = useAppSelector(({searchMenuItems}) => searchMenuItems);

  const searchAgain = () => {
    if (restaurantId) void dispatch(actionsSearchMenuItems.getSearchMenu(restaurantId, search));
  };
  // The best are on top. Left where the earlier ones were read, the list would not tell of the end of these, either.
  const [list, setList] = useState<Scrollable | null>(null);
  useEffect(() => {
    if (!isSearching) list?.scrollToOffset({offset: 0, animated: false});
  }, [list, isSearching]);
  const nextPageProps = useNextPageProps(results, async () => {
    if (restaurantId && !isLocal) await dispatch(actionsSearchMenuItems.loadMoreSearchMenu(restaurantId, search));
  });
  return {
    ref: setList,
    data: results,
    keyboardShouldPersistTaps: 'handled' as const,
    ListEmptyComponent: (
      <NoRows isFetching={isSearching || asked !== undefined} hasFailed={hasFailed} retry={searchAgain}>
        {search !== '' && <NothingFound />}
      </NoRows>
    ),
    ...nextPageProps,
  };
}
