/*
 * Puts three list-like controls under each other, with fixed sample data. The carousel and the
 * draggable list sit in components of their own, so a state change in one doesn't render the other
 * two samples again. The long list has no state and takes its rows from a constant built once at
 * load.
 */
import {useState} from 'react';
import {Animated, StyleSheet, useWindowDimensions, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Carousel} from '@/ui/Carousel';
import {DraggableList} from '@/ui/DraggableList';
import {gradient} from '@/ui/gradient';
import {LongList} from '@/ui/LongList';
import {PaginationDots} from '@/ui/PaginationDots';
import {Blue, Gray, Green, Orange, Radius, Space} from '@/ui/tokens';

const banners = [
  {name: 'ที่อยู่ ปู่ กั้น', color: Orange[200]},
  {name: 'Second', color: Blue[200]},
  {name: 'Third', color: Green[200]},
];

/**
 * Each value equals its own index, so the filtered values can also serve as sticky header indices:
 * 0, 20, 40 and so on up to 980, which makes 50 headings.
 */
const manyRows = Array.from({length: 1000}, (_, row) => row);

/** A carousel, a list whose rows can be dragged, and a list with 1000 rows. */
export const ListSamples = () => (
  <>
    <CarouselSample />
    <DraggableSample />
    <View style={styles.list}>
      <LongList
        data={manyRows}
        renderItem={({item}) => <AppText style={item % 20 === 0 ? styles.heading : styles.row}>{item}</AppText>}
        stickyHeaderIndices={manyRows.filter(row => row % 20 === 0)}
      />
    </View>
  </>
);

function CarouselSample() {
  // Leaves 64 for the space at the sides and stops at 400: a window of 360 gives 296, a window of
  // 1000 gives 400.
  const width = Math.min(useWindowDimensions().width - 64, 400);
  // Carousel and dots share this value. The initializer keeps one instance across renders, since a
  // new one would lose the current position.
  const [progress] = useState(() => new Animated.Value(0));
  return (
    <View style={{width}}>
      <Carousel
        autoPlay
        data={banners}
        loop
        progress={progress}
        renderItem={({name, color}) => (
          <View style={[styles.banner, gradient(180, color, Gray.white)]}>
            <AppText fontSize="S20">{name}</AppText>
          </View>
        )}
        width={width}
      />
      <PaginationDots length={banners.length} progress={progress} />
    </View>
  );
}

function DraggableSample() {
  // The names double as list keys, so two dishes must not have the same name.
  const [dishes, setDishes] = useState(() =>
    ['ผัดไทยกุ้ง', 'ต้มยำ', 'ข้าวเหนียวมะม่วง', 'Som tam', 'Iced tea'].map(name => ({name})),
  );
  return (
    <View style={styles.list}>
      <DraggableList
        data={dishes}
        keyExtractor={({name}) => name}
        renderItem={({name}) => <AppText fontSize="S16">{name}</AppText>}
        setData={setDishes}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {alignItems: 'center', justifyContent: 'center', height: 120, borderRadius: Radius.R8},
  list: {height: 400, maxWidth: 480, backgroundColor: Gray[25]},
  heading: {padding: Space.S16, backgroundColor: Gray[100]},
  row: {padding: Space.S8},
});
