/*
 * Lays out a title and an optional description beside a switch. It keeps no state: the parent
 * passes `value` and has to update it after `onChange`.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {Gray, Space} from '@/ui/tokens';

type Props = {
  title: string;
  description?: string;
  value: boolean;
  onChange: (value: boolean) => void;
  testID: string;
};

export const SwitchRow = ({title, description, value, onChange, testID}: Props) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <AppText fontSize="S16" color={Gray[700]}>
        {title}
      </AppText>
      {description && <AppText color={Gray[550]}>{description}</AppText>}
    </View>
    <CustomSwitch accessibilityLabel={title} value={value} onValueChange={onChange} testID={testID} />
  </View>
);

/**
 * `flex: 1` gives the texts the width that the switch leaves, so a long description wraps.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S16},
  texts: {flex: 1},
});
