import {useEffect, useRef} from 'react';
import type {LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent} from 'react-native';

/** Old browsers have no event for the end of scrolling, so a pause counts as the end. */
const PAUSE_MS = 150;

/**
 * Calls `callback` when scrolling has stopped near the end, and when the content doesn't fill the area. Spread the
 * result over the `ScrollView`.
 */
export function useNearEnd(callback: () => void) {
  const area = useRef({offset: 0, height: 0, contentHeight: 0});
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const latestCallback = useRef(callback);
  useEffect(() => {
    latestCallback.current = callback;
  });
  useEffect(() => () => clearTimeout(timer.current), []);

  const callIfNearEnd = () => {
    const {offset, height, contentHeight} = area.current;
    const distanceToEnd = contentHeight - offset - height;
    if (height > 0 && distanceToEnd <= height / 30) latestCallback.current();
  };
  const update = (changed: Partial<typeof area.current>) => {
    Object.assign(area.current, changed);
    clearTimeout(timer.current);
    timer.current = setTimeout(callIfNearEnd, PAUSE_MS);
  };
  return {
    onContentSizeChange: (_width: number, contentHeight: number) => update({contentHeight}),
    onLayout: ({nativeEvent}: LayoutChangeEvent) => update({height: nativeEvent.layout.height}),
    onScroll: ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => update({offset: nativeEvent.contentOffset.y}),
    scrollEventThrottle: 50,
  };
}
