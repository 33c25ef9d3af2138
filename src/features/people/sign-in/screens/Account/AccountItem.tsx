/*
 * Draws a pressable row with a title, a value at the right, an optional icon and an arrow. The
 * value takes the width that the others leave and is cut to one line, so a long email address
 * can't push the icon and arrow out of the row.
 */
import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';

import {AppText} from '@/ui/AppText';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

type Props = {
  title: string;
  /**
   * Null is allowed and shows no text.
   */
  description?: string | null;
  icon?: ReactNode;
  onPress: () => void;
  testID?: string;
};

export const AccountItem = ({title, description, icon, onPress, testID}: Props) => (
  <TouchableOpacity onPress={onPress} style={styles.row} testID={testID}>
    <AppText fontSize="S16">{title}</AppText>
    <AppText color={Gray[650]} fontSize="S16" numberOfLines={1} textAlign="right" style={styles.description}>
      {description}
    </AppText>
    {icon}
    <RightArrow />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: Space.S8,
    minHeight: 56,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Gray[100],
  },
  description: {flex: 1},
});
