import {Animated, StyleSheet, View} from 'react-native';

import {Gray, Space} from './tokens';

const SIZE = 5;

/** Places outside the dot. */
const LEFT = -SIZE;
const RIGHT = SIZE;

type Props = {
  /** The carousel's `progress`: 1.5 is halfway from the second page to the third. */
  animValue: Animated.Value;
  index: number;
  length: number;
  backgroundColor: string;
  /** Fills the dot from the top instead of from the side. */
  isRotate?: boolean;
};

/** The dot of one page under a `Carousel`. It fills while the page moves into view. */
export function PaginationItem({animValue, index, length, backgroundColor, isRotate}: Props) {
  const ranges = {inputRange: [index - 1, index, index + 1], outputRange: [LEFT, 0, RIGHT]};
  // In a loop, the first page also follows the last one. Its fill jumps back to the left then.
  const last = length - 1;
  const firstPageRanges = {
    inputRange: [-1, 0, 1, last, last, length],
    outputRange: [LEFT, 0, RIGHT, RIGHT, LEFT, 0],
  };
  const isFirst = index === 0 && length > 1;
  const translateX = animValue.interpolate({...(isFirst ? firstPageRanges : ranges), extrapolate: 'clamp'});
  return (
    <View style={[styles.dot, isRotate && styles.rotated]}>
      <Animated.View style={[styles.fill, {backgroundColor, transform: [{translateX}]}]} />
    </View>
  );
}

const styles = StyleSheet.create({
  dot: {
    width: SIZE,
    height: SIZE,
    marginHorizontal: Space.S2,
    overflow: 'hidden',
    borderRadius: SIZE,
    backgroundColor: Gray[100],
  },
  rotated: {transform: [{rotate: '90deg'}]},
  fill: {flex: 1, borderRadius: SIZE},
});
