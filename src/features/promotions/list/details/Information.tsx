/*
 * Shows one fact as two equal halves: an optional icon and the name on the left, the value on the
 * right. Helpers that return text or undefined, such as `getQuota`, fit `value` directly.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import type {IconName} from '@/ui/icons/drawings';
import {Gray, Space} from '@/ui/tokens';

type Props = {
  name: string;
  /** If undefined, the row is hidden. */
  value: string | undefined;
  icon?: IconName;
  testId?: string;
};

/** A row with one fact about a promotion. */
export function Information({name, value, icon, testId}: Props) {
  // Only `undefined` hides the row; an empty string still shows the name.
  if (value === undefined) return null;
  return (
    <View style={styles.row}>
      <View style={[styles.half, styles.label]}>
        <View style={styles.icon}>{icon && <Icon name={icon} width={18} height={18} color={Gray[400]} />}</View>
        <AppText fontSize="S16" style={styles.text}>
          {name}
        </AppText>
      </View>
      <AppText fontSize="S16" fontWeight="Medium" style={styles.half} testID={testId}>
        {value}
      </AppText>
    </View>
  );
}

/**
 * `icon` keeps its width without an icon, so names line up across rows.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S16},
  half: {flex: 1},
  label: {flexDirection: 'row'},
  icon: {width: 24, paddingTop: Space.S4},
  text: {flexShrink: 1},
});
