import {StyleSheet, useWindowDimensions} from 'react-native';

import {Space} from './tokens';

/** The points, as large as the letters make them, below which half of the screen has no room for a word. */
const NARROW = 250;

/** Places buttons that share a line. Where letters are too large for that, each has its own, the last one on top. */
export function useButtonRow() {
  const {width, fontScale} = useWindowDimensions();
  return width / fontScale < NARROW ? stacked : sideBySide;
}

const sideBySide = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S8},
  button: {flex: 1},
});

const stacked = StyleSheet.create({
  row: {flexDirection: 'column-reverse', gap: Space.S8},
  button: {},
});
