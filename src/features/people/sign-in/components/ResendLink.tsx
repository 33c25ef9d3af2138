import {StyleSheet} from 'react-native';

import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

type Props = {text: string; disabled: boolean; onPress: () => void; testID?: string};

/** Sends another code or mail. Disable it until the countdown is over. */
export const ResendLink = ({text, disabled, onPress, testID}: Props) => (
  <TouchableOpacity disabled={disabled} hitSlop={Space.S8} onPress={onPress} style={styles.link} testID={testID}>
    <AppText color={disabled ? Gray[400] : Orange[700]} fontSize="S16" textAlign="center" style={styles.text}>
      {text}
    </AppText>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  link: {alignSelf: 'center', padding: Space.S8},
  // Digits of equal width: the text doesn't move while the seconds count down.
  text: {fontVariant: ['tabular-nums']},
});
