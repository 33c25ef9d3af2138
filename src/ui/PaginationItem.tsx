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
  const isFirstOfSeveral = index === 0 && length > 1;
  const fillPositions = isFirstOfSeveral ? getFirstFillPositions(length) : getFillPositions(index);
  const translateX = animValue.interpolate({...fillPositions, extrapolate: 'clamp'});
  return (
    <View style={[styles.dot, isRotate && styles.rotated]}>
      <Animated.View style={[styles.fill, {backgroundColor, transform: [{translateX}]}]} />
    </View>
  );
}

/** The fill comes from the left, covers the dot while its page shows, and leaves to the right. */
const getFillPositions = (index: number) => ({
  inputRange: [index - 1, index, index + 1],
  outputRange: [LEFT, 0, RIGHT],
});

/** In a loop, the first page also follows the last one. When the last page shows, the fill jumps back to the left. */
function getFirstFillPositions(length: number) {
  const last = length - 1;
  return {
    inputRange: [-1, 0, 1, last, last, length],
    outputRange: [LEFT, 0, RIGHT, RIGHT, LEFT, 0],
  };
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
