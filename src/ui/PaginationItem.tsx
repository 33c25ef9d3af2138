import {Animated, StyleSheet, View} from 'react-native';

import {Gray, Space} from './tokens';

const SIZE = 5;

type Props = {
  /** The carousel's `progress`. */
  animValue: Animated.Value;
  index: number;
  length: number;
  backgroundColor: string;
  /** Fills the dot from the top instead of from the side. */
  isRotate?: boolean;
};

/** The dot of one page under a `Carousel`. It fills while the page moves into view. */
export function PaginationItem({animValue, index, length, backgroundColor, isRotate}: Props) {
  const pages = [index - 1, index, index + 1];
  const offsets = [-SIZE, 0, SIZE];
  // The first page also follows the last one.
  const isFirst = index === 0 && length > 1;
  const translateX = animValue.interpolate({
    inputRange: isFirst ? [...pages, length - 1, length - 1, length] : pages,
    outputRange: isFirst ? [...offsets, SIZE, -SIZE, 0] : offsets,
    extrapolate: 'clamp',
  });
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
