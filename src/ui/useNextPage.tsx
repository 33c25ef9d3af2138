import {useEffect, useEffectEvent, useRef} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {useAsked} from '@/base/useAsked';

import {TryAgain} from './TryAgain';
import {Orange} from './tokens';

/**
 * For a list that comes page by page: `<FlatList data={rows} {...useNextPage(rows, () => dispatch(loadMore()))}>`. After a
 * failure its end is deaf, and its foot says so: a press there, the line's return or other rows ask again. So `rows` must
 * be the same array while they are the same, and `ask` fails when the page doesn't come, and asks nothing after the last.
 */
export function useNextPage(rows: unknown, ask: () => Promise<unknown>) {
  const [load, hasFailed, isLoading] = useAsked(ask, rows);
  // A list tells of its end only once. Where a page for the rows of before still loads then, the end has to wait for it.
  const isAtEnd = useRef(false);
  const goOn = useEffectEvent(() => {
    if (isAtEnd.current && !hasFailed) load();
    isAtEnd.current = false;
  });
  useEffect(() => {
    if (!isLoading) goOn();
  }, [isLoading]);
  return {
    onEndReached: () => {
      if (isLoading) isAtEnd.current = true;
      else if (!hasFailed) load();
    },
    onEndReachedThreshold: 0.1,
    ListFooterComponent: hasFailed ? (
      <TryAgain onPress={load} />
    ) : (
      // It keeps its room while nothing loads: at its end a list asks for more whenever its height changes.
      <View style={styles.room}>{isLoading && <ActivityIndicator color={Orange[600]} />}</View>
    ),
  };
}

const styles = StyleSheet.create({room: {justifyContent: 'center', height: 52}});
