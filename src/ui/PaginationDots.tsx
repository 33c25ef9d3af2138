import {type Animated, StyleSheet, View} from 'react-native';

import {PaginationItem} from './PaginationItem';
import {Orange, Space} from './tokens';

type Props = {
  /** The carousel's `progress`. */
  progress: Animated.Value;
  /** Number of pages. A single page has no dot. */
  length: number;
};

/** The dots under a `Carousel`, one for each page. */
export const PaginationDots = ({progress, length}: Props) =>
  length > 1 && (
    <View style={styles.dots}>
      {Array.from({length}, (_, index) => (
        <PaginationItem
          key={index}
          animValue={progress}
          backgroundColor={Orange[600]}
          index={index}
          isRotate
          length={length}
        />
      ))}
    </View>
  );

const styles = StyleSheet.create({
  dots: {flexDirection: 'row', justifyContent: 'center', margin: Space.S4},
});
