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

/** When the last signs that something is awaited began and ended. The start has one before all others. */
const last = {began: Number.NEGATIVE_INFINITY, ended: Number.POSITIVE_INFINITY};

/** Milliseconds until a sign shows. One that takes over from another goes on from it. */
function untilShown() {
  const now = performance.now();
  if (now > last.ended + 100) last.began = now;
  return Math.max(last.began + 300 - now, 0);
}

/** The opacity of a sign that something is awaited. Mostly that comes before the sign shows, and nothing flickers. */
export function useLateAppearance() {
  const [delay] = useState(untilShown);
  const opacity = useAnimatedNumber(delay > 0 ? 0 : 1);
  useEffect(() => {
    last.ended = Number.POSITIVE_INFINITY;
    const appearance = Animated.timing(opacity, {toValue: 1, delay, duration: 150, ...motion});
    appearance.start();
    return () => {
      appearance.stop();
      last.ended = performance.now();
    };
  }, [opacity, delay]);
  return opacity;
}

/** Lets what appears, goes or moves by the next change of the screen do so gently. */
export const animateNextLayout = () => LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
