/*
 * Lays out one pressable row with an icon, a text that takes up the free width, and an arrow at
 * the right edge.
 */
import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';

import {AppText} from '@/ui/AppText';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

/**
 * `testID` goes to the text, not to the pressable row. Without `isLast` a row draws a line below
 * itself, so the last row of a sheet has to set it.
 */
type Props = {icon: ReactNode; text: string; onPress: () => void; testID?: string; isLast?: boolean};

/** A choice of a bottom sheet. */
export const SheetRow = ({icon, text, onPress, testID, isLast}: Props) => (
  <TouchableOpacity onPress={onPress} style={[styles.row, !isLast && styles.ruled]}>
    {icon}
    <AppText fontSize="S16" style={styles.text} testID={testID}>
      {text}
    </AppText>
    <RightArrow />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, minHeight: 56},
  ruled: {borderBottomWidth: 1, borderBottomColor: Gray[50]},
  text: {flex: 1},
});
