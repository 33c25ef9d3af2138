import {useState} from 'react';
import {Animated, LayoutAnimation} from 'react-native';

import {facts} from '@/device/facts';

/** Phones move things beside the script; browsers have no such driver. */
export const useNativeDriver = facts.os !== 'web';

/** For every animation: in browsers, long lists else draw no further rows until it ends, and some never end. */
export const motion = {useNativeDriver, isInteraction: false};

/** A number to animate, which lives as long as the component. */
export function useAnimatedNumber(initial: number) {
  const [value] = useState(() => new Animated.Value(initial));
  return value;
}

/** Lets what appears, goes or moves by the next change of the screen do so gently. */
export const animateNextLayout = () => LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
