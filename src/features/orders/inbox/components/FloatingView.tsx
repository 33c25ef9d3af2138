import {type ReactNode, useState} from 'react';
import {Animated, PanResponder, StyleSheet} from 'react-native';

type Props = {
  /** The place of its upper left corner at first. */
  start: {x: number; y: number};
  children: ReactNode;
  testID?: string;
};

/** A moved finger drags; a resting one presses what lies under it. */
const DRAG_DISTANCE = 4;

function createDrag() {
  const offset = new Animated.ValueXY();
  const {panHandlers} = PanResponder.create({
    onMoveShouldSetPanResponderCapture: (_, {dx, dy}) => Math.hypot(dx, dy) > DRAG_DISTANCE,
    onPanResponderGrant: () => offset.extractOffset(),
    onPanResponderMove: (_, {dx, dy}) => offset.setValue({x: dx, y: dy}),
    onPanResponderRelease: () => offset.flattenOffset(),
    onPanResponderTerminate: () => offset.flattenOffset(),
  });
  return {offset, panHandlers};
}

/** Lies over the screen and can be dragged out of the way. */
export function FloatingView({start, children, testID}: Props) {
  const [place] = useState(start);
  const [{offset, panHandlers}] = useState(createDrag);
  return (
    <Animated.View
      {...panHandlers}
      style={[styles.view, {left: place.x, top: place.y, transform: offset.getTranslateTransform()}]}
      testID={testID}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({view: {position: 'absolute', zIndex: 10}});
