/*
 * Puts a controlled switch beside its label. There is no local copy of `isActive`, so a press only
 * reports the wanted value through `switchChange`, and the parent has to pass a new `isActive` to
 * move the switch.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {Space} from '@/ui/tokens';

type Props = {
  isActive: boolean;
  loading: boolean;
  /**
   * Also read out as the switch's accessibility label.
   */
  text: string;
  switchChange: (isActive: boolean) => void;
  testID?: string;
};

/** Switches a promotion on or off. The switch only moves after the change was saved. */
export const SwitchWithLoading = ({isActive, loading, text, switchChange, testID}: Props) => (
  <View style={styles.row}>
    <CustomSwitch
      accessibilityLabel={text}
      isBusy={loading}
      value={isActive}
      onValueChange={switchChange}
      testID={testID}
    />
    <AppText style={styles.text}>{text}</AppText>
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, minHeight: 32},
  text: {flex: 1},
});
