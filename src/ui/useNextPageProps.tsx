import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {useLazyLoad} from '@/base/useLazyLoad';

import {TryAgain} from './TryAgain';
import {Orange} from './tokens';

type Rows = readonly unknown[];

const noRows: Rows = [];

export type FirstPage = {hasFailed: boolean; retry: () => unknown};

const hasSameRows = (one: Rows, other: Rows) =>
  one === other || (one.length === other.length && one.every((row, index) => row === other[index]));

/** Returns the same array while the rows are the same, even if the caller builds a new array at each render. */
function useSameArray(list: Rows): Rows {
  const [rows, setRows] = useState(list);
  if (!hasSameRows(rows, list)) setRows(list);
  return rows;
}

/**
 * Loads a list page by page: `<FlatList data={rows} {...useNextPageProps(rows, () => dispatch(loadMore()))}>`. For a
 * `SectionList`, pass the rows of all sections. After a failure, the end of the list shows a retry button. The page is
 * only requested again if the user presses this button, if the network is back, or if the rows have changed.
 * - `loadPage` must reject if it can't load the page, also if the list is busy. If it resolves without new rows, the
 *   list seems complete. So this is only right after the last page, or if another list is shown by then.
 * - `firstPage`: for lists that also get rows in other ways, such as by events. If the first page fails, the retry
 *   button loads it again.
 */
export function useNextPageProps(
  list: Rows | null | undefined,
  loadPage: () => Promise<unknown>,
  firstPage?: FirstPage,
) {
  const rows = useSameArray(list ?? noRows);
  const [load, hasFailed, isLoading] = useLazyLoad(loadPage, rows);
  const [loadFirst, , isLoadingFirst] = useLazyLoad(async () => firstPage?.retry());
  const isFirstPageMissing = firstPage?.hasFailed === true && !isLoadingFirst;

  /** The rows when the last request was sent. */
  const rowsAtRequest = useRef(rows);
  /** The rows when the user last reached the end of the list. */
  const rowsAtEnd = useRef(rows);
  const isEndReachedWhileLoading = useRef(false);
  const loadNext = () => {
    rowsAtRequest.current = rows;
    isEndReachedWhileLoading.current = false;
    load();
  };
  const loadMissing = () => {
    if (isFirstPageMissing) loadFirst();
    if (hasFailed) loadNext();
  };

  // Requests the next page if the user is still at the end after a page has loaded. The list doesn't do this itself,
  // since it calls `onEndReached` only once for each height.
  const loadIfStillAtEnd = useEffectEvent(() => {
    const hasNewRowsBelow = rows.length > rowsAtEnd.current.length;
    const hasPageChangedRows = rows !== rowsAtRequest.current;
    // A page that has changed nothing may be the last one, so only the user's scrolling leads to a further request.
    const mayHaveNextPage = hasPageChangedRows || isEndReachedWhileLoading.current;
    if (hasFailed || hasNewRowsBelow || !mayHaveNextPage) return;
    rowsAtEnd.current = rows;
    loadNext();
  });
  useEffect(() => {
    if (!isLoading) loadIfStillAtEnd();
  }, [isLoading]);

  return {
    onEndReached: () => {
      rowsAtEnd.current = rows;
      // A page is loading, but it may add no rows to a filtered list. Then `loadIfStillAtEnd` requests the next page.
      if (isLoading) isEndReachedWhileLoading.current = true;
      else if (!hasFailed) loadNext();
    },
    onEndReachedThreshold: 0.1,
    ListFooterComponent:
      hasFailed || isFirstPageMissing ? (
        <TryAgain onPress={loadMissing} />
      ) : (
        // Always the same height: when the height changes, a list at its end loads again.
        <View style={styles.foot}>{(isLoading || isLoadingFirst) && <ActivityIndicator color={Orange[600]} />}</View>
      ),
  };
}

const styles = StyleSheet.create({foot: {justifyContent: 'center', height: 52}});
