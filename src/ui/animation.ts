import {useState} from 'react';
import {Animated, LayoutAnimation} from 'react-native';

import {facts} from '@/device/facts';

/** Phones animate outside the JavaScript thread, browsers can't. */
export const hasNativeDriver = facts.os !== 'web';

/**
 * Options for most animations. `isInteraction` must be false: in browsers, long lists draw no rows during interactions,
 * and some animations never end.
 */
export const motion = {useNativeDriver: hasNativeDriver, isInteraction: false};

/** An animated number that lasts as long as the component. */
export function useAnimatedNumber(initial: number) {
  const [value] = useState(() => new Animated.Value(initial));
  return value;
}

export const animateNextLayout = () => LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
