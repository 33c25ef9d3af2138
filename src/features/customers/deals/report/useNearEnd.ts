import {useEffect, useRef} from 'react';
import type {LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent} from 'react-native';

/** Browsers don't tell when a list has come to rest: there, and on phones alike, a pause is the end. */
const PAUSE = 150;

/**
 * Calls back when a scrolling area has come to rest near its end, or doesn't fill its room. Spread the result over the
 * `ScrollView`.
 */
export function useNearEnd(callback: () => void) {
  const area = useRef({offset: 0, height: 0, content: 0});
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const latest = useRef(callback);
  useEffect(() => {
    latest.current = callback;
  });
  useEffect(() => () => clearTimeout(timer.current), []);

  const look = () => {
    const {offset, height, content} = area.current;
    if (height > 0 && offset + height >= content - height / 30) latest.current();
  };
  const change = (changed: Partial<typeof area.current>) => {
    Object.assign(area.current, changed);
    clearTimeout(timer.current);
    timer.current = setTimeout(look, PAUSE);
  };
  return {
    onContentSizeChange: (_width: number, content: number) => change({content}),
    onLayout: ({nativeEvent}: LayoutChangeEvent) => change({height: nativeEvent.layout.height}),
    onScroll: ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => change({offset: nativeEvent.contentOffset.y}),
    scrollEventThrottle: 50,
  };
}
