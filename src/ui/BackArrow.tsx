import {HeaderBackButton} from '@react-navigation/elements';
import {useRef} from 'react';
import {type ColorValue, type GestureResponderEvent, StyleSheet, View} from 'react-native';

import {facts} from '@/device/facts';
import {t} from '@/i18n/i18n';

import {Path, Svg} from './svg';
import {Gray} from './tokens';
import {useMispressGuard} from './useMispressGuard';

type Props = {onPress: () => void; tintColor?: string; accessibilityLabel?: string; testID?: string};

/** Replaces the package's image in browsers. They load that image only on first use, when the network may be gone. */
const drawArrow = ({tintColor}: {tintColor: ColorValue}) => (
  <Svg width={30} height={30} viewBox="-3 -3 30 30" fill={tintColor} aria-hidden>
    <Path d="M20 11H7.83l5.59-5.59L12 4l-8 8 8 8 1.41-1.41L7.83 13H20z" />
  </Svg>
);

/** The back button of a header. */
export function BackArrow({
  onPress,
  tintColor = Gray[700],
  accessibilityLabel = t('common.back'),
  testID = 'header-back',
}: Props) {
  const view = useRef<View>(null);
  // By the test id, the guard tells this button from others.
  const {notePress, isIntended} = useMispressGuard(view, testID);
  // `HeaderBackButton` doesn't report where it was pressed, so the view around it does.
  const watchPress = (event: GestureResponderEvent) => {
    notePress(event, testID);
    // The press goes on to the button.
    return false;
  };
  return (
    <View ref={view} onStartShouldSetResponderCapture={watchPress}>
      <HeaderBackButton
        backImage={facts.os === 'web' ? drawArrow : undefined}
        displayMode="minimal"
        accessibilityLabel={accessibilityLabel}
        tintColor={tintColor}
        onPress={() => isIntended() && onPress()}
        style={styles.button}
        testID={testID}
      />
    </View>
  );
}

// As large as a fingertip, with the arrow in the same place as in the package's smaller button.
const styles = StyleSheet.create({
  button: {
    justifyContent: 'center',
    minWidth: 44,
    minHeight: 44,
    marginHorizontal: facts.os === 'ios' ? -8 : 4,
    marginVertical: 0,
  },
});
