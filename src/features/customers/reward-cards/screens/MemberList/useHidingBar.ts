import {useEffect, useRef} from 'react';
import {Animated, type NativeScrollEvent, type NativeSyntheticEvent} from 'react-native';

import {motion, useAnimatedNumber} from '@/ui/animation';

/** So far does the bar move to be out of sight. */
const AWAY = 70;
const REST = 250;

/** Lets a bar give way to the list under it as that scrolls down. When the list rests, the bar is there or away. */
export function useHidingBar() {
  const translateY = useAnimatedNumber(0);
  const scrolled = useRef(0);
  const hidden = useRef(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const settle = () => {
    hidden.current = scrolled.current > AWAY && hidden.current > AWAY / 2 ? AWAY : 0;
    Animated.timing(translateY, {toValue: -hidden.current, duration: 350, ...motion}).start();
  };
  const onScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const y = Math.max(0, nativeEvent.contentOffset.y);
    hidden.current = Math.min(AWAY, Math.max(0, hidden.current + y - scrolled.current));
    scrolled.current = y;
    translateY.setValue(-hidden.current);
    clearTimeout(timer.current);
    timer.current = setTimeout(settle, REST);
  };
  return {translateY, onScroll};
}
