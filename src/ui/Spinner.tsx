import {useIsFocused} from '@react-navigation/native';
import {useEffect, useRef} from 'react';
import {ActivityIndicator, Animated, StyleSheet, View} from 'react-native';

import {backKey} from '@/device/backKey';
import {disableSiblingsBelow} from './disableSiblingsBelow';
import {createPresenceStore} from './presenceStore';
import {Orange} from './tokens';
import {useLateAppearance} from './useLateAppearance';

/** All visible spinners of the app. */
const spinners = createPresenceStore();

/** As long as the timeout of requests. Uploads have no timeout, and their spinner must not block the app forever. */
const MAX_WAIT_MS = 25_000;

/**
 * Draws nothing itself, but makes `SpinnerOverlay` cover the screens while something opens, for 25 seconds at most.
 * Does nothing behind another screen: a new order must not be covered. For saving, use `Saving`.
 */
export function Spinner({visible}: {visible: boolean}) {
  const isOn = useIsFocused() && visible;
  useEffect(() => {
    if (!isOn) return undefined;
    const remove = spinners.add();
    const timer = setTimeout(remove, MAX_WAIT_MS);
    return () => {
      clearTimeout(timer);
      remove();
    };
  }, [isOn]);
  return null;
}

export const useIsSpinnerVisible = spinners.useIsAny;

/** Covers the screens while any `Spinner` is visible. The app's root mounts it once. */
export const SpinnerOverlay = () => useIsSpinnerVisible() && <Cover />;

/** Blocks presses at once, but appears only after a moment, so that nothing flickers. */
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
  layer: {
    // Below notices.
    zIndex: 400,
    // Double clicks in browsers must not select text below.
    userSelect: 'none',
  },
  content: {alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.8)'},
});
