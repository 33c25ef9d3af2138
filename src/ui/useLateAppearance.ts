import {useEffect, useState} from 'react';
import {Animated} from 'react-native';

import {motion, useAnimatedNumber} from './animation';

/** Milliseconds until a spinner appears. Most loads end before, so nothing flickers. */
const SPINNER_DELAY_MS = 300;

/** A spinner that begins this soon after the last one counts as the same. */
const MAX_GAP_MS = 100;

/**
 * When the last spinner began and ended, on the clock of `performance.now()`. At first this is the spinner of the start
 * page, which began long ago and still shows.
 */
const lastSpinner = {began: Number.NEGATIVE_INFINITY, ended: Number.POSITIVE_INFINITY};

/**
 * Notes that a spinner begins, and returns the milliseconds until it appears. If it directly follows another spinner,
 * the delay counts from the start of that spinner.
 */
function noteSpinnerStart() {
  const now = performance.now();
  const continuesLast = now <= lastSpinner.ended + MAX_GAP_MS;
  if (!continuesLast) lastSpinner.began = now;
  return Math.max(lastSpinner.began + SPINNER_DELAY_MS - now, 0);
}

/** Returns the opacity of a spinner that appears only after a moment. */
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
