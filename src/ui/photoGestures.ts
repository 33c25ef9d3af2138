import {Animated, type GestureResponderEvent, PanResponder} from 'react-native';

const MAX_ZOOM = 5;

/** Zoom after a double tap. Users with a mouse need the double tap, since they can't pinch. */
const TAP_ZOOM = 2.5;

/** Milliseconds between the two taps of a double tap. */
const DOUBLE_TAP_MS = 300;

const LONG_PRESS_MS = 500;

/** Points. After a smaller move, a touch still counts as a tap or a long press. */
const MAX_TAP_MOVE = 5;

/** Points. A longer drag down closes the viewer, unless the photo is zoomed. */
const CLOSING_DRAG = 100;

function fingerDistance({nativeEvent: {touches}}: GestureResponderEvent) {
  const [first, second] = touches;
  return first && second ? Math.hypot(first.pageX - second.pageX, first.pageY - second.pageY) : 0;
}

/**
 * Two fingers or a double tap zoom. One finger moves the photo, or closes the viewer. A gesture lasts from the first
 * finger on the photo until all have left it.
 */
export function createPhotoGestures(close: () => void, onLongPress?: () => void) {
  const scale = new Animated.Value(1);
  const offset = new Animated.ValueXY();
  let zoom = 1;
  /** The distance of two fingers at their first move together, and the zoom at that time. */
  let pinchStart: {distance: number; zoom: number} | undefined;
  /** True if this gesture has had two fingers. When one of them leaves, the other one doesn't move the photo. */
  let hasPinched = false;
  let tappedAt = 0;
  let longPress: ReturnType<typeof setTimeout> | undefined;

  const zoomTo = (next: number) => {
    zoom = next;
    scale.setValue(zoom);
  };
  const handleTap = () => {
    const now = Date.now();
    if (now - tappedAt < DOUBLE_TAP_MS) zoomTo(zoom > 1 ? 1 : TAP_ZOOM);
    tappedAt = now;
  };
  const finishGesture = (draggedDown: number) => {
    clearTimeout(longPress);
    offset.flattenOffset();
    // A zoomed photo stays where the user has moved it.
    if (zoom > 1) return;
    if (!hasPinched && draggedDown > CLOSING_DRAG) close();
    else Animated.spring(offset, {toValue: {x: 0, y: 0}, useNativeDriver: false}).start();
  };
  const {panHandlers} = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onPanResponderGrant: () => {
      pinchStart = undefined;
      hasPinched = false;
      offset.extractOffset();
      longPress = onLongPress && setTimeout(onLongPress, LONG_PRESS_MS);
    },
    onPanResponderMove: (event, {dx, dy}) => {
      const distance = fingerDistance(event);
      const hasTwoFingers = distance > 0;
      if (hasTwoFingers || Math.hypot(dx, dy) > MAX_TAP_MOVE) clearTimeout(longPress);
      if (hasTwoFingers) {
        pinchStart ??= {distance, zoom};
        hasPinched = true;
        const pinchedZoom = (pinchStart.zoom * distance) / pinchStart.distance;
        zoomTo(Math.min(Math.max(pinchedZoom, 1), MAX_ZOOM));
      } else if (!hasPinched) {
        offset.setValue({x: zoom > 1 ? dx : 0, y: dy});
      }
    },
    onPanResponderRelease: (_, {dx, dy}) => {
      if (!hasPinched && Math.hypot(dx, dy) < MAX_TAP_MOVE) handleTap();
      finishGesture(dy);
    },
    onPanResponderTerminate: () => finishGesture(0),
  });
  return {panHandlers, transform: [...offset.getTranslateTransform(), {scale}]};
}
