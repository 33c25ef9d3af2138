import {useEffect, useRef, useState} from 'react';
import {Animated, type GestureResponderEvent} from 'react-native';

import {motion} from './animation';
import {keepPressesInside} from './Backdrop';

/** Points per millisecond. A faster flick down closes the sheet. */
const MIN_FLICK_SPEED = 0.5;

/** Returns how far the sheet has moved down: 0 each time it opens. */
export function useSheetOffset(visible: boolean) {
  const [offset, setOffset] = useState(() => new Animated.Value(0));
  const [wasVisible, setWasVisible] = useState(visible);
  if (wasVisible !== visible) {
    setWasVisible(visible);
    if (visible) setOffset(new Animated.Value(0));
  }

  // If `visible` becomes false while the sheet slides down, stop the slide. Otherwise its end calls `onDismiss`, and a
  // parent component that toggles `visible` there opens the sheet again.
  useEffect(() => () => offset.stopAnimation(), [visible, offset]);
  return offset;
}

/**
 * Returns handlers that drag the sheet. After a quick flick it closes, else it springs back. Lists inside still scroll.
 */
export function useSheetDrag(offset: Animated.Value, dismiss: () => void) {
  const touch = useRef({start: 0, y: 0, time: 0, speed: 0});
  return {
    ...keepPressesInside,
    onResponderGrant: ({nativeEvent: {pageY, timestamp}}: GestureResponderEvent) => {
      touch.current = {start: pageY, y: pageY, time: timestamp, speed: 0};
    },
    onResponderMove: ({nativeEvent: {pageY, timestamp}}: GestureResponderEvent) => {
      const {start, y, time} = touch.current;
      touch.current = {start, y: pageY, time: timestamp, speed: (pageY - y) / Math.max(timestamp - time, 1)};
      offset.setValue(pageY - start);
    },
    onResponderRelease: () => {
      const {start, y, speed} = touch.current;
      const isFlickedDown = y > start && speed > MIN_FLICK_SPEED;
      if (isFlickedDown) dismiss();
      else springBack(offset);
    },
    onResponderTerminate: () => springBack(offset),
  };
}

const springBack = (offset: Animated.Value) => Animated.timing(offset, {toValue: 0, duration: 200, ...motion}).start();
