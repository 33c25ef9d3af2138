import {type PropsWithChildren, useState} from 'react';
import {Animated, PanResponder, StyleSheet} from 'react-native';

/** In points. */
const MAX_PRESS_MOVE = 4;

function createDrag() {
  const position = new Animated.ValueXY();
  const {panHandlers} = PanResponder.create({
    onMoveShouldSetPanResponder: (_, {dx, dy}) => Math.hypot(dx, dy) > MAX_PRESS_MOVE,
    onPanResponderGrant: () => position.extractOffset(),
    onPanResponderMove: (_, {dx, dy}) => position.setValue({x: dx, y: dy}),
    onPanResponderRelease: () => position.flattenOffset(),
  });
  return {panHandlers, transform: position.getTranslateTransform()};
}

/** Can be dragged over the app. Short moves count as presses on the children. */
export function Draggable({children}: PropsWithChildren) {
  const [{panHandlers, transform}] = useState(createDrag);
  return (
    <Animated.View {...panHandlers} style={[styles.start, {transform}]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  // Otherwise a mouse would select text instead of dragging.
  start: {position: 'absolute', top: 80, left: 0, zIndex: 7000, userSelect: 'none'},
});
