import {useImperativeHandle, useRef, useState} from 'react';
import {type GestureResponderEvent, Image, StyleSheet, Text, View} from 'react-native';

import type {Coordinate} from '../position/types';
import {PIN_HEIGHT, PIN_WIDTH, pinPicture, SPAN} from './pin';
import type {PinMapView} from './types';

/** Degrees between two streets. */
const BLOCK = SPAN / 4;

/**
 * Returns where streets cross an edge of the map, in points from the edge's start.
 * - `middle`: latitude or longitude in the middle of the edge
 * - `length`: points
 * - `scale`: degrees per point
 */
function streets(middle: number, length: number, scale: number): number[] {
  const start = middle - (length / 2) * scale;
  const first = Math.ceil(start / BLOCK);
  const count = Math.ceil((length * scale) / BLOCK);
  return Array.from({length: count}, (_, index) => ((first + index) * BLOCK - start) / scale);
}

/**
 * A drawn map for browsers, and for Android builds without a key for Google's map. Shows streets that the user can
 * drag, and the pin's coordinates.
 */
export const PinMap: PinMapView = ({ref, center, pin, isStill = false, onReady, onMove, onDrop, style, testID}) => {
  const [{width, height}, setSize] = useState({width: 1, height: 1});
  const [movedCenter, setMovedCenter] = useState(center);
  const [draggedPin, setDraggedPin] = useState<Coordinate>();
  const dragStart = useRef({x: 0, y: 0, place: center});

  const middle = isStill ? center : movedCenter;
  const shownPin = draggedPin ?? pin;
  /** Degrees per point. */
  const scale = SPAN / width;
  const pinLeft = width / 2 + ((shownPin?.longitude ?? 0) - middle.longitude) / scale;
  const pinTop = height / 2 - ((shownPin?.latitude ?? 0) - middle.latitude) / scale;

  const moveTo = (place: Coordinate) => {
    setMovedCenter(place);
    onMove?.(place);
  };
  useImperativeHandle(ref, () => ({moveTo}));

  const startDrag = ({nativeEvent: {pageX, pageY}}: GestureResponderEvent, place: Coordinate) => {
    dragStart.current = {x: pageX, y: pageY, place};
  };
  /** `direction`: 1 for the pin, which follows the finger; -1 for the map's middle, which moves against it. */
  const placeAfterDrag = ({nativeEvent: {pageX, pageY}}: GestureResponderEvent, direction: 1 | -1) => {
    const {x, y, place} = dragStart.current;
    return {
      latitude: place.latitude - direction * (pageY - y) * scale,
      longitude: place.longitude + direction * (pageX - x) * scale,
    };
  };

  return (
    <View
      onLayout={({nativeEvent: {layout}}) => {
        setSize(layout);
        onReady?.();
      }}
      onResponderGrant={event => startDrag(event, middle)}
      onResponderMove={event => moveTo(placeAfterDrag(event, -1))}
      onStartShouldSetResponder={() => !isStill}
      style={[styles.ground, !isStill && ownTouches, style]}
      testID={testID}
    >
      {/* Streets unmount while the map moves. That would end a drag that began on one, so they take no touches. */}
      <View pointerEvents="none" style={StyleSheet.absoluteFill}>
        {streets(middle.longitude, width, scale).map(left => (
          <View key={left} style={[styles.street, {left, width: 6, height}]} />
        ))}
        {streets(-middle.latitude, height, scale).map(top => (
          <View key={top} style={[styles.street, {top, width, height: 6}]} />
        ))}
      </View>
      {pin && (
        <View
          onResponderGrant={event => startDrag(event, pin)}
          onResponderMove={event => setDraggedPin(placeAfterDrag(event, 1))}
          onResponderRelease={event => {
            setDraggedPin(undefined);
            onDrop?.(placeAfterDrag(event, 1));
          }}
          onResponderTerminate={() => setDraggedPin(undefined)}
          onStartShouldSetResponder={() => !isStill}
          style={[styles.pin, {left: pinLeft - PIN_WIDTH / 2, top: pinTop - PIN_HEIGHT}]}
        >
          <Image source={pinPicture} style={styles.picture} />
        </View>
      )}
      {!isStill && shownPin && (
        <Text style={[styles.coordinates, {left: pinLeft - COORDINATES_WIDTH / 2, top: pinTop}]}>
          {shownPin.latitude.toFixed(5)}, {shownPin.longitude.toFixed(5)}
        </Text>
      )}
    </View>
  );
};

const COORDINATES_WIDTH = 160;

/** Keeps the browser from scrolling the page when the user drags the map. */
const ownTouches: object = {touchAction: 'none'};

const styles = StyleSheet.create({
  ground: {overflow: 'hidden', backgroundColor: '#EDF0F2', userSelect: 'none'},
  street: {position: 'absolute', backgroundColor: 'white'},
  pin: {position: 'absolute'},
  picture: {width: PIN_WIDTH, height: PIN_HEIGHT},
  coordinates: {position: 'absolute', width: COORDINATES_WIDTH, color: '#53595C', fontSize: 12, textAlign: 'center'},
});
