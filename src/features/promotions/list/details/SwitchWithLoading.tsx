import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {Space} from '@/ui/tokens';

type Props = {
  isActive: boolean;
  loading: boolean;
  text: string;
  switchChange: (isActive: boolean) => void;
  testID?: string;
};

/** Turns a promotion on and off. It moves when the promotion has changed, not when it is pressed. */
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
