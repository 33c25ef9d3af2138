import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {useLazyLoad} from '@/base/useLazyLoad';

import {TryAgain} from './TryAgain';
import {Orange} from './tokens';

type Rows = readonly unknown[];

const none: Rows = [];

/** How the first page went. `retry` may fail: the page tells by `hasFailed`. */
export type FirstPage = {hasFailed: boolean; retry: () => unknown};

const isSameList = (one: Rows, other: Rows) =>
  one === other || (one.length === other.length && one.every((row, index) => row === other[index]));

/**
 * For a list that comes page by page: `<FlatList data={rows} {...useNextPageProps(rows, () => dispatch(loadMore()))}>`; a
 * `SectionList` gives the rows of all its sections. After a failure its end is deaf, and its foot says so: a press there,
 * the line's return or other rows ask again. So `ask` fails when the page doesn't come. It brings nothing only after the
 * last page, or when the list has been replaced meanwhile: never because the list is busy.
 *
 * `first` is for a list whose rows may also come another way: under them nobody would see that the first page didn't. An
 * empty one says so in their place, and gives none.
 */
export function useNextPageProps(given: Rows | null | undefined, ask: () => Promise<unknown>, first?: FirstPage) {
  const current = given ?? none;
  const [rows, setRows] = useState(current);
  if (!isSameList(rows, current)) setRows(current);
  const [load, hasFailed, isLoading] = useLazyLoad(ask, rows);
  const [loadFirst, , isLoadingFirst] = useLazyLoad(async () => first?.retry());
  const lacksFirst = first?.hasFailed === true && !isLoadingFirst;
  /** What the list had when a page was asked for, and when it last told of its end. */
  const asked = useRef<Rows | undefined>(rows);
  const ended = useRef(rows);
  const loadNext = () => {
    asked.current = rows;
    load();
  };
  const loadMissing = () => {
    if (lacksFirst) loadFirst();
    if (hasFailed) loadNext();
  };
  // A list tells of its end once for each height. Where it has others by now, but no more of them, it is still there.
  const goOn = useEffectEvent(() => {
    if (hasFailed || rows === asked.current || rows.length > ended.current.length) return;
    ended.current = rows;
    loadNext();
  });
  useEffect(() => {
    if (!isLoading) goOn();
  }, [isLoading]);
  return {
    onEndReached: () => {
      ended.current = rows;
      // Of a page that is on its way, a filter may leave nothing: its list is at its end still.
      if (isLoading) asked.current = undefined;
      else if (!hasFailed) loadNext();
    },
    onEndReachedThreshold: 0.1,
    ListFooterComponent:
      hasFailed || lacksFirst ? (
        <TryAgain onPress={loadMissing} />
      ) : (
        // It keeps its room while nothing loads: at its end a list asks for more whenever its height changes.
        <View style={styles.room}>{(isLoading || isLoadingFirst) && <ActivityIndicator color={Orange[600]} />}</View>
      ),
  };
}

const styles = StyleSheet.create({room: {justifyContent: 'center', height: 52}});
