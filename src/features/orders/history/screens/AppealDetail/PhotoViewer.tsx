/*
 * Shows one photo in a full-screen modal and turns touches into its position and size. The state
 * of a gesture lives in the closure of `createGestures`, and moves write straight to Animated
 * values, so dragging causes no React render. A gesture starts with a grant that resets this
 * state, goes on with moves, and finishes in `end`, which leaves the photo, springs it back or
 * closes the viewer.
 */
import {useState} from 'react';
import {Animated, type GestureResponderEvent, Modal, PanResponder, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

/**
 * Upper limit of the scale; the lower limit is 1, where the photo fits the screen.
 */
const MAX_ZOOM = 5;

/** How far down a photo at its own size is dragged to send it away. */
const CLOSING_DRAG = 100;

/**
 * Returns 0 with fewer than two fingers, which the move handler reads as a drag. Touches at (0, 0)
 * and (30, 40) are 50 apart.
 */
function fingerDistance({nativeEvent: {touches}}: GestureResponderEvent) {
  const [first, second] = touches;
  return first && second ? Math.hypot(first.pageX - second.pageX, first.pageY - second.pageY) : 0;
}

/** Two fingers zoom; one moves the photo, or sends it away. */
function createGestures(close: () => void) {
  const scale = new Animated.Value(1);
  const offset = new Animated.ValueXY();
  // The scale as a plain number, since an Animated value offers no direct read. It must change
  // together with `scale`.
  let zoom = 1;
  let pinch: {distance: number; zoom: number} | undefined;
  let hasPinched = false;

  // Folds the offset back into the value first, so that the spring to 0 really ends at the centre.
  // A zoomed photo stays where it was left. At zoom 1, a drag of 120 closes and one of 80 springs
  // back, but a gesture that included a pinch doesn't close.
  const end = (dy: number) => {
    offset.flattenOffset();
    if (zoom > 1) return;
    if (!hasPinched && dy > CLOSING_DRAG) close();
    else Animated.spring(offset, {toValue: {x: 0, y: 0}, useNativeDriver: false}).start();
  };
  const {panHandlers} = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onPanResponderGrant: () => {
      pinch = undefined;
      hasPinched = false;
      // Keeps the present position as the base, because `dx` and `dy` start from 0 with each
      // gesture. Without this, a zoomed photo would jump back at the next touch.
      offset.extractOffset();
    },
    onPanResponderMove: (event, {dx, dy}) => {
      const distance = fingerDistance(event);
      if (distance > 0) {
        // Remembers the first distance and zoom of the pinch. From zoom 2 with fingers 100 apart,
        // 150 gives 3, and 300 would give 6 but is capped at 5.
        pinch ??= {distance, zoom};
        hasPinched = true;
        zoom = Math.min(Math.max((pinch.zoom * distance) / pinch.distance, 1), MAX_ZOOM);
        scale.setValue(zoom);
      } else if (!hasPinched) {
        // Skipped after a pinch, so the photo doesn't jump when one finger lifts before the other.
        // At zoom 1 it moves only vertically.
        offset.setValue({x: zoom > 1 ? dx : 0, y: dy});
      }
    },
    onPanResponderRelease: (_, {dy}) => end(dy),
    // Passes 0, so a gesture that the system takes over can't count as a closing drag.
    onPanResponderTerminate: () => end(0),
  });
  // The translation stands before the scale, so a drag of 10 moves the photo by 10 at each zoom
  // level instead of being multiplied.
  return {panHandlers, transform: [...offset.getTranslateTransform(), {scale}]};
}

/** A photo on the whole screen. */
export function PhotoViewer({url, onClose}: {url: string; onClose: () => void}) {
  // The initializer runs once per mount, which keeps zoom and offset across renders. A drag
  // therefore calls the `onClose` of the first render.
  const [{panHandlers, transform}] = useState(() => createGestures(onClose));
  return (
    <Modal animationType="fade" onRequestClose={onClose} statusBarTranslucent navigationBarTranslucent>
      <View style={styles.ground} testID="photoViewer">
        <View {...panHandlers} style={styles.photo}>
          <Animated.Image source={{uri: url}} resizeMode="contain" style={[styles.photo, {transform}]} />
        </View>
        <TouchableOpacity
          accessibilityLabel={t('common.close')}
          hitSlop={12}
          onPress={onClose}
          style={styles.close}
          testID="photoViewer_close"
        >
          <Icon name="CloseRegular" width={24} height={24} color={Gray.white} />
        </TouchableOpacity>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  ground: {flex: 1, backgroundColor: '#000000'},
  photo: {flex: 1},
  close: {position: 'absolute', top: 40, right: Space.S16, padding: Space.S8},
});
