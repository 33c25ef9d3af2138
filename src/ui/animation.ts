import {useEffect, useState} from 'react';
import {Animated, LayoutAnimation} from 'react-native';

import {facts} from '@/device/facts';

/** Phones animate outside the JavaScript thread, browsers can't. */
export const hasNativeDriver = facts.os !== 'web';

/**
 * Options for all animations. `isInteraction` must be false: in browsers, long lists draw no rows during interactions,
 * and some animations never end.
 */
export const motion = {useNativeDriver: hasNativeDriver, isInteraction: false};

/** An animated number that lasts as long as the component. */
export function useAnimatedNumber(initial: number) {
  const [value] = useState(() => new Animated.Value(initial));
  return value;
}

/**
 * When the last spinner began and ended, on the clock of `performance.now()`. At first this is the spinner of the start
 * page, which began long ago and still shows.
 */
const lastSpinner = {began: Number.NEGATIVE_INFINITY, ended: Number.POSITIVE_INFINITY};

/**
 * Returns the milliseconds until a new spinner shows. If it directly follows another spinner, the delay counts from the
 * start of that spinner.
 */
function noteSpinnerStart() {
  const now = performance.now();
  const continuesLast = now <= lastSpinner.ended + 100;
  if (!continuesLast) lastSpinner.began = now;
  return Math.max(lastSpinner.began + 300 - now, 0);
}

/** Returns the opacity of a spinner, which appears only after a moment. Most loads end before, so nothing flickers. */
export function useLateAppearance() {
  const [delay] = useState(noteSpinnerStart);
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

export const animateNextLayout = () => LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
