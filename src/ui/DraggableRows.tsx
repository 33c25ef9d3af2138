/*
 * Draws the rows of a sortable list as cards inside a scroll view, with a help text above them.
 * The grid gets only the rows that `excludeData` lets through, and after a drop it reports only
 * those. `applyOrder` merges them back into the full list before `setData` hands it to the owner.
 * No order is kept here, so the owner has to pass the new list back as `data`.
 */
import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import Animated, {useAnimatedRef} from 'react-native-reanimated';
import Sortable from 'react-native-sortables';
import Svg, {Rect} from 'react-native-svg';

import {t} from '@/i18n/i18n';

import {AppText} from './AppText';
import {PageEnd} from './PageEnd';
import {Frame, Gray, Space} from './tokens';

type Props<Item> = {
  data: readonly Item[];
  /** Called with all rows in their new order after each drop. */
  setData: (data: Item[]) => void;
  renderItem: (item: Item) => ReactNode;
  /**
   * Keys have to be unique and must not depend on the position, since the grid tells rows apart by
   * them while they move.
   */
  keyExtractor: (item: Item) => string;
  /** Returns true for rows that aren't drawn. */
  excludeData?: (item: Item) => boolean | undefined;
  contentContainerStyle?: StyleProp<ViewStyle>;
  testID?: string;
};

/** The rows of a `DraggableList`. A long press lifts a row, by finger or mouse. */
export default function DraggableRows<Item>({
  data,
  setData,
  renderItem,
  keyExtractor,
  excludeData = () => false,
  contentContainerStyle,
  testID,
}: Props<Item>) {
  // Shared by the scroll view and the grid, so that the grid can scroll the page while a row is
  // dragged near its edge.
  const scrollView = useAnimatedRef<Animated.ScrollView>();
  const applyOrder = (drawnRows: Item[]) => {
    // Excluded rows keep their positions. The others fill the gaps in their new order.
    const remaining = [...drawnRows];
    // With data [A, X, B], X excluded and [B, A] dropped, A's place takes B, X stays and B's place
    // takes A: [B, X, A]. `shift` empties the array, hence the copy. If there are fewer drawn rows
    // than places, `?? item` leaves the old row there.
    setData(data.map(item => (excludeData(item) ? item : (remaining.shift() ?? item))));
  };
  return (
    <GestureHandlerRootView>
      <Animated.ScrollView
        ref={scrollView}
        contentContainerStyle={[styles.content, contentContainerStyle]}
        testID={testID}
      >
        <AppText color={Gray[500]} fontSize="S16" textAlign="center">
          {t('menu.sort_menu_help')}
        </AppText>
        <Sortable.Grid
          activeItemScale={0.9}
          data={data.filter(item => !excludeData(item))}
          keyExtractor={keyExtractor}
          onDragEnd={({data: drawnRows}) => applyOrder(drawnRows)}
          overDrag="vertical"
          renderItem={({item}) => (
            <View style={styles.card}>
              <Hamburger />
              <View style={styles.divider} />
              <View style={styles.row}>{renderItem(item)}</View>
            </View>
          )}
          rowGap={Space.S8}
          scrollableRef={scrollView}
        />
        <PageEnd />
      </Animated.ScrollView>
    </GestureHandlerRootView>
  );
}

/**
 * Three bars, each 2 high, at 0, 5 and 10: the last one ends at 12, the height of the picture.
 */
const Hamburger = () => (
  <Svg width={18} height={12} viewBox="0 0 18 12" fill={Gray[300]} aria-hidden>
    {[0, 5, 10].map(y => (
      <Rect key={y} y={y} width={18} height={2} rx={1} />
    ))}
  </Svg>
);

const styles = StyleSheet.create({
  content: {gap: Space.S16, padding: Space.S16},
  card: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    padding: Space.S16,
    backgroundColor: Gray.white,
    boxShadow: '0 1px 4px #0000001a',
  },
  divider: {alignSelf: 'stretch', width: 1, marginHorizontal: Space.S16, backgroundColor: Gray[100]},
  row: {flex: 1},
});
