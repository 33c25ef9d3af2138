import {useImperativeHandle, useRef, useState} from 'react';
import {type GestureResponderEvent, Image, StyleSheet, Text, View} from 'react-native';

import type {Coordinate} from '../position/types';
import {PIN_HEIGHT, PIN_WIDTH, pinPicture, VISIBLE_DEGREES} from './pin';
import type {PinMapView} from './types';

const DEGREES_PER_BLOCK = VISIBLE_DEGREES / 4;

/** Width of the text with the pin's coordinates. */
const COORDINATES_WIDTH = 160;

/** Keeps the browser from scrolling the page when the user drags the map. */
const noBrowserScroll: object = {touchAction: 'none'};

/** Returns where streets cross an edge of the map, in points from the edge's start. */
function findStreets(middleDegrees: number, edgePoints: number, degreesPerPoint: number): number[] {
  const startDegrees = middleDegrees - (edgePoints / 2) * degreesPerPoint;
  const first = Math.ceil(startDegrees / DEGREES_PER_BLOCK);
  const count = Math.ceil((edgePoints * degreesPerPoint) / DEGREES_PER_BLOCK);
  const streets = Array.from({length: count}, (_, index) => (first + index) * DEGREES_PER_BLOCK);
  return streets.map(degrees => (degrees - startDegrees) / degreesPerPoint);
}

/**
 * A drawn map for browsers, and for Android builds without a key for Google's map. Shows streets that the user can
 * drag, and the pin's coordinates.
 */
export const DrawnMap: PinMapView = ({ref, center, pin, isStill = false, onReady, onMove, onDrop, style, testID}) => {
  const [{width, height}, setSize] = useState({width: 1, height: 1});
  const [movedCenter, setMovedCenter] = useState(center);
  const [draggedPin, setDraggedPin] = useState<Coordinate>();
  const dragStart = useRef({x: 0, y: 0, place: center});

  const middle = isStill ? center : movedCenter;
  const shownPin = draggedPin ?? pin;
  const degreesPerPoint = VISIBLE_DEGREES / width;
  const pinLeft = width / 2 + ((shownPin?.longitude ?? 0) - middle.longitude) / degreesPerPoint;
  const pinTop = height / 2 - ((shownPin?.latitude ?? 0) - middle.latitude) / degreesPerPoint;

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
      latitude: place.latitude - direction * (pageY - y) * degreesPerPoint,
      longitude: place.longitude + direction * (pageX - x) * degreesPerPoint,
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
      style={[styles.ground, !isStill && noBrowserScroll, style]}
      testID={testID}
    >
      {/* A street that moves gets a new key, and unmounts. This would end a drag on it, so streets take no touches. */}
      <View pointerEvents="none" style={StyleSheet.absoluteFill}>
        {findStreets(middle.longitude, width, degreesPerPoint).map(left => (
          <View key={left} style={[styles.street, {left, width: 6, height}]} />
        ))}
        {/* Points count downwards, latitudes upwards. */}
        {findStreets(-middle.latitude, height, degreesPerPoint).map(top => (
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

const styles = StyleSheet.create({
  ground: {overflow: 'hidden', backgroundColor: '#EDF0F2', userSelect: 'none'},
  street: {position: 'absolute', backgroundColor: 'white'},
  pin: {position: 'absolute'},
  picture: {width: PIN_WIDTH, height: PIN_HEIGHT},
  coordinates: {position: 'absolute', width: COORDINATES_WIDTH, color: '#53595C', fontSize: 12, textAlign: 'center'},
});
