import {useImperativeHandle, useRef, useState} from 'react';
import {type GestureResponderEvent, Image, StyleSheet, Text, View} from 'react-native';

import type {Coordinate} from '../position/types';
import {PIN_HEIGHT, PIN_WIDTH, pinPicture, SPAN} from './pin';
import type {PinMapView} from './types';

/** Degrees from street to street. */
const BLOCK = SPAN / 4;

/** Where streets cross an edge that long, with this place in its middle. */
function streets(middle: number, length: number, scale: number): number[] {
  const edge = middle - (length / 2) * scale;
  const first = Math.ceil(edge / BLOCK);
  const count = Math.ceil((length * scale) / BLOCK);
  return Array.from({length: count}, (_, index) => ((first + index) * BLOCK - edge) / scale);
}

/** Stands in for the map where there is none: streets that move, and the pin's place in figures. */
export const PinMap: PinMapView = ({ref, center, pin, isStill = false, onReady, onMove, onDrop, style, testID}) => {
  const [{width, height}, setSize] = useState({width: 1, height: 1});
  const [moved, setMoved] = useState(center);
  const [held, setHeld] = useState<Coordinate>();
  const begin = useRef({x: 0, y: 0, place: center});

  const middle = isStill ? center : moved;
  const shown = held ?? pin;
  /** Degrees in a point of the screen. */
  const scale = SPAN / width;
  const left = width / 2 + ((shown?.longitude ?? 0) - middle.longitude) / scale;
  const top = height / 2 - ((shown?.latitude ?? 0) - middle.latitude) / scale;

  const moveTo = (place: Coordinate) => {
    setMoved(place);
    onMove?.(place);
  };
  useImperativeHandle(ref, () => ({moveTo}));

  const take =
    (place: Coordinate) =>
    ({nativeEvent: {pageX, pageY}}: GestureResponderEvent) => {
      begin.current = {x: pageX, y: pageY, place};
    };
  /** Where a drag leads: the pin goes with the finger (1), the middle of the map against it (-1). */
  const drag = ({nativeEvent: {pageX, pageY}}: GestureResponderEvent, way: 1 | -1) => {
    const {x, y, place} = begin.current;
    return {
      latitude: place.latitude - way * (pageY - y) * scale,
      longitude: place.longitude + way * (pageX - x) * scale,
    };
  };

  return (
    <View
      onLayout={({nativeEvent: {layout}}) => {
        setSize(layout);
        onReady?.();
      }}
      onResponderGrant={take(middle)}
      onResponderMove={event => moveTo(drag(event, -1))}
      onStartShouldSetResponder={() => !isStill}
      style={[styles.ground, !isStill && ownTouches, style]}
      testID={testID}
    >
      {/* Streets come and go while the map is dragged. A touch that began on one would end with it: they take none. */}
      <View pointerEvents="none" style={StyleSheet.absoluteFill}>
        {streets(middle.longitude, width, scale).map(place => (
          <View key={place} style={[styles.street, {left: place, width: 6, height}]} />
        ))}
        {streets(-middle.latitude, height, scale).map(place => (
          <View key={place} style={[styles.street, {top: place, width, height: 6}]} />
        ))}
      </View>
      {pin && (
        <View
          onResponderGrant={take(pin)}
          onResponderMove={event => setHeld(drag(event, 1))}
          onResponderRelease={event => {
            setHeld(undefined);
            onDrop?.(drag(event, 1));
          }}
          onResponderTerminate={() => setHeld(undefined)}
          onStartShouldSetResponder={() => !isStill}
          style={[styles.pin, {left: left - PIN_WIDTH / 2, top: top - PIN_HEIGHT}]}
        >
          <Image source={pinPicture} style={styles.picture} />
        </View>
      )}
      {!isStill && shown && (
        <Text style={[styles.figures, {left: left - FIGURES_WIDTH / 2, top}]}>
          {shown.latitude.toFixed(5)}, {shown.longitude.toFixed(5)}
        </Text>
      )}
    </View>
  );
};

const FIGURES_WIDTH = 160;

/** Browsers would scroll the page instead. */
const ownTouches: object = {touchAction: 'none'};

const styles = StyleSheet.create({
  ground: {overflow: 'hidden', backgroundColor: '#EDF0F2', userSelect: 'none'},
  street: {position: 'absolute', backgroundColor: 'white'},
  pin: {position: 'absolute'},
  picture: {width: PIN_WIDTH, height: PIN_HEIGHT},
  figures: {position: 'absolute', width: FIGURES_WIDTH, color: '#53595C', fontSize: 12, textAlign: 'center'},
});
