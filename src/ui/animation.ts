import {useEffect, useState} from 'react';
import {Animated, LayoutAnimation} from 'react-native';

import {facts} from '@/device/facts';

/** Phones move things beside the script; browsers have no such driver. */
export const hasNativeDriver = facts.os !== 'web';

/** For every animation: in browsers, long lists else draw no further rows until it ends, and some never end. */
export const motion = {useNativeDriver: hasNativeDriver, isInteraction: false};

/** A number to animate, which lives as long as the component. */
export function useAnimatedNumber(initial: number) {
  const [value] = useState(() => new Animated.Value(initial));
  return value;
}

/**
 * When the last spinner appeared and went, on the clock of `performance.now()`. With these first values the app's first
 * spinner shows at once, since the start page has already shown one.
 */
const lastSpinner = {began: Number.NEGATIVE_INFINITY, ended: Number.POSITIVE_INFINITY};

/** Returns the milliseconds until a new spinner shows. If another one has just gone, the new one continues it. */
function getSpinnerDelay() {
  const now = performance.now();
  const continuesLast = now <= lastSpinner.ended + 100;
  if (!continuesLast) lastSpinner.began = now;
  return Math.max(lastSpinner.began + 300 - now, 0);
}

/** The opacity of a sign that something is awaited. Mostly that comes before the sign shows, and nothing flickers. */
export function useLateAppearance() {
  const [delay] = useState(getSpinnerDelay);
  const opacity = useAnimatedNumber(delay > 0 ? 0 : 1);
  useEffect(() => {
    lastSpinner.ended = Number.POSITIVE_INFINITY;
    const appearance = Animated.timing(opacity, {toValue: 1, delay, duration: 150, ...motion});
    appearance.start();
    return () => {
      appearance.stop();
      lastSpinner.ended = performance.now();
    };
  }, [opacity, delay]);
  return opacity;
}

/** Lets what appears, goes or moves by the next change of the screen do so gently. */
export const animateNextLayout = () => LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
