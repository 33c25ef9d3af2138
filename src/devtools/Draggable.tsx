import {type PropsWithChildren, useState} from 'react';
import {Animated, PanResponder, StyleSheet} from 'react-native';

const LONGEST_PRESS_MOVE = 4;

function createDrag() {
  const position = new Animated.ValueXY();
  const {panHandlers} = PanResponder.create({
    onMoveShouldSetPanResponder: (_, {dx, dy}) => Math.hypot(dx, dy) > LONGEST_PRESS_MOVE,
    onPanResponderGrant: () => position.extractOffset(),
    onPanResponderMove: (_, {dx, dy}) => position.setValue({x: dx, y: dy}),
    onPanResponderRelease: () => position.flattenOffset(),
  });
  return {panHandlers, transform: position.getTranslateTransform()};
}

/** Lies over the app and stays where it is dropped. A press that hardly moves goes to what it holds. */
export function Draggable({children}: PropsWithChildren) {
  const [{panHandlers, transform}] = useState(createDrag);
  return (
    <Animated.View {...panHandlers} style={[styles.start, {transform}]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  // A mouse would select its text instead of dragging it.
  start: {position: 'absolute', top: 80, left: 0, zIndex: 7000, userSelect: 'none'},
});
