import {useIsFocused} from '@react-navigation/native';
import {useEffect, useRef} from 'react';
import {ActivityIndicator, Animated, StyleSheet, View} from 'react-native';

import {backKey} from '@/device/backKey';

import {useLateAppearance} from './animation';
import {disableSiblingsBelow} from './disableSiblingsBelow';
import {createPresenceStore} from './presenceStore';
import {Orange} from './tokens';

/** Those that are on, wherever they are mounted. */
const spinners = createPresenceStore();

/** As long as a call may take. Uploads have no limit of their own: one without an answer must not lock the counter. */
const LONGEST_WAIT = 25_000;

/**
 * While it is visible, but never for long, the one overlay covers the screens: for what opens something. What saves takes
 * `Saving`. Another screen that has come to the front, such as a new order's, stays free.
 */
export function Spinner({visible}: {visible: boolean}) {
  const isOn = useIsFocused() && visible;
  useEffect(() => {
    if (!isOn) return undefined;
    const remove = spinners.add();
    const timer = setTimeout(remove, LONGEST_WAIT);
    return () => {
      clearTimeout(timer);
      remove();
    };
  }, [isOn]);
  return null;
}

/** Covers the screens while any `Spinner` is visible. The root mounts it once, right over them. */
export const SpinnerOverlay = () => spinners.useIsAny() && <Cover />;

/** Takes the presses at once, and shows late. */
function Cover() {
  const layer = useRef<View>(null);
  const opacity = useLateAppearance();
  useEffect(() => {
    const releaseBackKey = backKey.subscribe(() => true);
    const releaseScreens = disableSiblingsBelow(layer.current);
    return () => {
      releaseBackKey();
      releaseScreens();
    };
  }, []);
  return (
    <View ref={layer} aria-busy style={[StyleSheet.absoluteFill, styles.layer]} testID="spinnerOverlay">
      <Animated.View style={[StyleSheet.absoluteFill, styles.content, {opacity}]}>
        <ActivityIndicator size="large" color={Orange[500]} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Under what stands over the screens. In browsers a second click here would mark the page below.
  layer: {zIndex: 400, userSelect: 'none'},
  content: {alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.8)'},
});
