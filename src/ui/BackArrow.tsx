import {HeaderBackButton} from '@react-navigation/elements';
import {StyleSheet} from 'react-native';

import {facts} from '@/device/facts';
import {t} from '@/i18n/i18n';

import {Gray} from './tokens';

type Props = {onPress: () => void; tintColor?: string; accessibilityLabel?: string; testID?: string};

/** The way back, at the left end of a header. */
export const BackArrow = ({
  onPress,
  tintColor = Gray[700],
  accessibilityLabel = t('common.back'),
  testID = 'header-back',
}: Props) => (
  <HeaderBackButton
    displayMode="minimal"
    accessibilityLabel={accessibilityLabel}
    tintColor={tintColor}
    onPress={onPress}
    style={styles.button}
    testID={testID}
  />
);

// As large as a fingertip, with the arrow where the smaller one of the package has it.
const styles = StyleSheet.create({
  button: {
    justifyContent: 'center',
    minWidth: 44,
    minHeight: 44,
    marginHorizontal: facts.os === 'ios' ? -8 : 4,
    marginVertical: 0,
  },
});
