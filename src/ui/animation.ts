import {useState} from 'react';
import {Animated} from 'react-native';

import {facts} from '@/device/facts';

/** Phones move things beside the script; browsers have no such driver. */
export const useNativeDriver = facts.os !== 'web';

/** A number to animate, which lives as long as the component. */
export function useAnimatedNumber(initial: number) {
  const [value] = useState(() => new Animated.Value(initial));
  return value;
}
