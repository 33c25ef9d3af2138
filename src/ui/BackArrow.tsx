import {HeaderBackButton} from '@react-navigation/elements';
import {type ColorValue, StyleSheet} from 'react-native';

import {facts} from '@/device/facts';
import {t} from '@/i18n/i18n';

import {Path, Svg} from './svg';
import {Gray} from './tokens';

type Props = {onPress: () => void; tintColor?: string; accessibilityLabel?: string; testID?: string};

/** Browsers fetch the package's own picture when it first shows, which may be after the line is gone. */
const drawn = ({tintColor}: {tintColor: ColorValue}) => (
  <Svg width={30} height={30} viewBox="-3 -3 30 30" fill={tintColor} aria-hidden>
    <Path d="M20 11H7.83l5.59-5.59L12 4l-8 8 8 8 1.41-1.41L7.83 13H20z" />
  </Svg>
);

/** The way back, at the left end of a header. */
export const BackArrow = ({
  onPress,
  tintColor = Gray[700],
  accessibilityLabel = t('common.back'),
  testID = 'header-back',
}: Props) => (
  <HeaderBackButton
    backImage={facts.os === 'web' ? drawn : undefined}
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
