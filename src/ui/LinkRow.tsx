/*
 * Draws one pressable row: an optional icon, the text and an arrow, with a press anywhere on it
 * passed to `onPress`.
 */
import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';

import {AppText} from './AppText';
import {RightArrow} from './RightArrow';
import {TouchableOpacity} from './TouchableOpacity';
import {Gray, Space} from './tokens';

type Props = {icon?: ReactNode; text: string; onPress: () => void; testID?: string};

/** A row with an arrow that opens another screen. */
export const LinkRow = ({icon, text, onPress, testID}: Props) => (
  <TouchableOpacity onPress={onPress} style={styles.row} testID={testID}>
    {icon}
    <AppText fontSize="S16" style={styles.text}>
      {text}
    </AppText>
    <RightArrow />
  </TouchableOpacity>
);

/**
 * The text takes all the width that the icon and the arrow leave, which pushes the arrow to the
 * right edge. `minHeight` still lets the row grow if its text wraps.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    minHeight: 56,
    paddingVertical: Space.S8,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Gray[100],
  },
  text: {flex: 1},
});
