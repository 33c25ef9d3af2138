import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {useLazyLoad} from '@/base/useLazyLoad';

import {TryAgain} from './TryAgain';
import {Orange} from './tokens';

type Rows = readonly unknown[];

const noRows: Rows = [];

/** How the first page of a list went. If `retry` fails, `hasFailed` tells so. */
export type FirstPage = {hasFailed: boolean; retry: () => unknown};

const hasSameRows = (one: Rows, other: Rows) =>
  one === other || (one.length === other.length && one.every((row, index) => row === other[index]));

/**
 * Loads a list page by page: `<FlatList data={rows} {...useNextPageProps(rows, () => dispatch(loadMore()))}>`. For a
 * `SectionList`, pass the rows of all sections. If a page fails, the list's foot says so. Then the next page is loaded only
 * after a press there, when the network is back, or when the rows have changed.
 * - `loadPage` must reject if the page doesn't come. It may resolve without new rows only after the last page, or if the
 *   list has been replaced meanwhile. If it skipped a page because the list is busy, the rest of the list would be missing.
 * - `firstPage` is for lists that also get rows in another way, such as by events. If the first page fails, the foot says so
 *   under those rows. An empty list shows that failure in place of its rows, so it doesn't need `firstPage`.
 */
export function useNextPageProps(
  list: Rows | null | undefined,
  loadPage: () => Promise<unknown>,
  firstPage?: FirstPage,
) {
  const newRows = list ?? noRows;
  // The same array as long as the rows are the same, also if the caller builds a new one for each drawing.
  const [rows, setRows] = useState(newRows);
  if (!hasSameRows(rows, newRows)) setRows(newRows);

  const [load, hasFailed, isLoading] = useLazyLoad(loadPage, rows);
  const [loadFirst, , isLoadingFirst] = useLazyLoad(async () => firstPage?.retry());
  const isFirstMissing = firstPage?.hasFailed === true && !isLoadingFirst;

  const rowsAtRequest = useRef(rows);
  const rowsAtEnd = useRef(rows);
  const isEndReachedWhileLoading = useRef(false);
  const loadNext = () => {
    rowsAtRequest.current = rows;
    isEndReachedWhileLoading.current = false;
    load();
  };
  const loadMissing = () => {
    if (isFirstMissing) loadFirst();
    if (hasFailed) loadNext();
  };

  // A list calls `onEndReached` once for each height of its content. If a page has come, but the list is no longer than it
  // was at its end, the user is still at the end and the list won't call again. So the next page is loaded from here.
  const loadIfStillAtEnd = useEffectEvent(() => {
    const isUnchanged = rows === rowsAtRequest.current && !isEndReachedWhileLoading.current;
    const isLonger = rows.length > rowsAtEnd.current.length;
    if (hasFailed || isUnchanged || isLonger) return;
    rowsAtEnd.current = rows;
    loadNext();
  });
  useEffect(() => {
    if (!isLoading) loadIfStillAtEnd();
  }, [isLoading]);

  return {
    onEndReached: () => {
      rowsAtEnd.current = rows;
      // The page may bring no visible rows, such as in a filtered list. Then the list is still at its end.
      if (isLoading) isEndReachedWhileLoading.current = true;
      else if (!hasFailed) loadNext();
    },
    onEndReachedThreshold: 0.1,
    ListFooterComponent:
      hasFailed || isFirstMissing ? (
        <TryAgain onPress={loadMissing} />
      ) : (
        // The same height with and without the spinner: after each change of height, a list at its end loads again.
        <View style={styles.foot}>{(isLoading || isLoadingFirst) && <ActivityIndicator color={Orange[600]} />}</View>
      ),
  };
}

const styles = StyleSheet.create({foot: {justifyContent: 'center', height: 52}});
