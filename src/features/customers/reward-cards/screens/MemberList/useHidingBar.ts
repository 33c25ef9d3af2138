import {useEffect, useRef} from 'react';
import {Animated, type NativeScrollEvent, type NativeSyntheticEvent} from 'react-native';

import {motion, useAnimatedNumber} from '@/ui/animation';

/** Pixels that the bar moves up until it is hidden. */
const HIDDEN_SHIFT = 70;
const SETTLE_DELAY_MS = 250;

/**
 * Moves a bar out of view when the list scrolls down, and back when it scrolls up. When scrolling stops, the bar is
 * fully visible or fully hidden.
 */
export function useHidingBar() {
  const translateY = useAnimatedNumber(0);
  const scrollPosition = useRef(0);
  const shift = useRef(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const settle = () => {
    const isNearTop = scrollPosition.current <= HIDDEN_SHIFT;
    const isMostlyHidden = shift.current > HIDDEN_SHIFT / 2;
    shift.current = isMostlyHidden && !isNearTop ? HIDDEN_SHIFT : 0;
    Animated.timing(translateY, {toValue: -shift.current, duration: 350, ...motion}).start();
  };
  const onScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const newPosition = Math.max(0, nativeEvent.contentOffset.y);
    const newShift = shift.current + newPosition - scrollPosition.current;
    shift.current = Math.min(HIDDEN_SHIFT, Math.max(0, newShift));
    scrollPosition.current = newPosition;
    translateY.setValue(-shift.current);
    clearTimeout(timer.current);
    timer.current = setTimeout(settle, SETTLE_DELAY_MS);
  };
  return {translateY, onScroll};
}
