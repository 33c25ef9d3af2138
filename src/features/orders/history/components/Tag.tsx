/*
 * Draws a value and its unit side by side on a rounded grey background; the value arrives as
 * finished text, such as "04:30" or "2/5", so the callers do the formatting.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Gray, Radius, Space} from '@/ui/tokens';

/** A number with its unit. */
export const Tag = ({value, unit, testID}: {value: string; unit: string; testID?: string}) => (
  <View style={styles.tag}>
    <AppText fontWeight="Medium" fontSize="S16" testID={testID}>
      {value}
    </AppText>
    <AppText fontSize="S16">{unit}</AppText>
  </View>
);

const styles = StyleSheet.create({
  tag: {
    flexDirection: 'row',
    gap: Space.S4,
    paddingHorizontal: Space.S12,
    paddingVertical: Space.S2,
    borderRadius: Radius.R16,
    backgroundColor: Gray[50],
  },
});
