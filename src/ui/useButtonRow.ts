import {StyleSheet, useWindowDimensions} from 'react-native';

import {Space} from './tokens';

/** Points, divided by the text scale. On narrower screens, a word doesn't fit into half of the width. */
const NARROW = 250;

/** Returns styles for a row of buttons. If the text is too large, they are stacked, with the last one on top. */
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
