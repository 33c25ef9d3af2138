/*
 * Draws one pressable row of the settings list: a name, an optional value and an arrow. It keeps
 * no state, and the caller decides what a press does.
 */
import {StyleSheet} from 'react-native';

import {AppText} from '@/ui/AppText';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

type Props = {lefttext: string; righttext?: string; onPress: () => void; testID: string};

/** A row that opens a setting. `righttext`: its current value. */
export const SettingList = ({lefttext, righttext, onPress, testID}: Props) => (
  <TouchableOpacity onPress={onPress} style={styles.row} testID={testID}>
    <AppText style={styles.name}>{lefttext}</AppText>
    <AppText color={Gray[500]} fontSize="S12">
      {righttext}
    </AppText>
    <RightArrow />
  </TouchableOpacity>
);

/**
 * `flex: 1` lets the name take the free width, which pushes the value and the arrow to the right
 * edge. The row can grow beyond 48 if a long name wraps.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, minHeight: 48},
  name: {flex: 1},
});
