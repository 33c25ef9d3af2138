/*
 * Draws a heading and a description with a switch at their right. It keeps no state: `onToggle`
 * must change the `value` that the caller passes.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {Gray, Space} from '@/ui/tokens';

type Props = {title: string; description: string; value: boolean; onToggle: () => void; testID: string};

/** Begins a part of the form that can be switched off. */
export const SwitchHeading = ({title, description, value, onToggle, testID}: Props) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <AppText role="heading" fontSize="S16" fontWeight="Bold">
        {title}
      </AppText>
      <AppText color={Gray[550]}>{description}</AppText>
    </View>
    <CustomSwitch accessibilityLabel={title} onValueChange={onToggle} testID={testID} value={value} />
  </View>
);

/**
 * `flex: 1` gives the texts all the width that the switch leaves, so long descriptions wrap and
 * the switch stays at the right edge.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S16},
  texts: {flex: 1},
});
