import {useEffect} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {backKey} from '@/device/backKey';

import {holdKeys} from './holdKeys';
import {followPresent} from './present';
import {Orange} from './tokens';

/** Those that are on, wherever they are mounted. */
const spinners = followPresent();

/** As long as a call may take. Uploads have no limit of their own: one without an answer must not lock the counter. */
const LONGEST_WAIT = 25_000;

/** While it is visible, but never for long, the one overlay covers the app: for what loads or opens. What saves takes `Saving`. */
export function Spinner({visible}: {visible: boolean}) {
  useEffect(() => {
    if (!visible) return undefined;
    const end = spinners.begin();
    const timer = setTimeout(end, LONGEST_WAIT);
    return () => {
      clearTimeout(timer);
      end();
    };
  }, [visible]);
  return null;
}

/** Whether it covers the app: nothing can be pressed then. */
export const useIsCovered = spinners.useIsAny;

/** Covers the app while any `Spinner` is visible. The root mounts it once. */
export function SpinnerOverlay() {
  const isBusy = useIsCovered();

  useEffect(() => {
    if (!isBusy) return undefined;
    const releaseBackKey = backKey.subscribe(() => true);
    const releaseKeys = holdKeys();
    return () => {
      releaseBackKey();
      releaseKeys();
    };
  }, [isBusy]);

  if (!isBusy) return null;
  return (
    <View aria-busy role="progressbar" style={[StyleSheet.absoluteFill, styles.layer]} testID="spinnerOverlay">
      <ActivityIndicator size="large" color={Orange[500]} />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    zIndex: 5000,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.8)',
    // In browsers a second click here would mark the page under it.
    userSelect: 'none',
  },
});
