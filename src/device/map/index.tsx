/*
 * Shows a pin on the system's map, or on `DrawnMap` in Android builds without `hasMap`; the choice
 * is made once, when the module loads. The parent owns the pin's place: a drag only reports the
 * new place through `onDrop`. A still map follows `center` through `region`. A movable one reads
 * it only as `initialRegion`, then moves by the user's hand or by `moveTo`, and reports its middle
 * through `onMove`.
 */
import Constants from 'expo-constants';
import {useImperativeHandle, useRef} from 'react';
import {Platform, StyleSheet, View} from 'react-native';
import MapView, {Marker} from 'react-native-maps';

import type {Coordinate} from '../position/types';
import {DrawnMap} from './DrawnMap';
import {PIN_HEIGHT, pinPicture, VISIBLE_DEGREES} from './pin';
import type {PinMapView} from './types';

/**
 * The deltas span the whole region, not half of it: with 0.002, latitude 52 asks for 51.999 to
 * 52.001.
 */
const regionAround = (place: Coordinate) => ({
  ...place,
  latitudeDelta: VISIBLE_DEGREES,
  longitudeDelta: VISIBLE_DEGREES,
});

const SystemMap: PinMapView = ({
  ref,
  center,
  pin,
  isStill = false,
  noticeInset,
  onReady,
  onMove,
  onDrop,
  style,
  testID,
}) => {
  const map = useRef<MapView>(null);
  // Does nothing while no map is mounted. The animation takes 500 milliseconds.
  useImperativeHandle(ref, () => ({moveTo: place => map.current?.animateToRegion(regionAround(place), 500)}));
  return (
    <View pointerEvents={isStill ? 'none' : 'auto'} style={style} testID={testID}>
      <MapView
        ref={map}
        {...(isStill ? {region: regionAround(center)} : {initialRegion: regionAround(center)})}
        legalLabelInsets={noticeInset ? {top: 0, left: 0, right: noticeInset, bottom: noticeInset} : undefined}
        onMapReady={onReady}
        onRegionChange={({latitude, longitude}) => onMove?.({latitude, longitude})}
        showsMyLocationButton={false}
        showsUserLocation={!isStill}
        style={StyleSheet.absoluteFill}
        toolbarEnabled={false}
      >
        {pin && (
          <Marker
            // For Apple's map, which puts the picture's middle on the place. Google's map puts the lower edge there.
            centerOffset={{x: 0, y: -PIN_HEIGHT / 2}}
            coordinate={pin}
            draggable={!isStill}
            image={pinPicture}
            onDragEnd={({nativeEvent: {coordinate}}) =>
              onDrop?.({latitude: coordinate.latitude, longitude: coordinate.longitude})
            }
          />
        )}
      </MapView>
    </View>
  );
};

/** On Android, Google's map crashes the app if the build has no key for it. Such builds show the browsers' map. */
export const PinMap = Platform.OS === 'android' && !Constants.expoConfig?.extra?.hasMap ? DrawnMap : SystemMap;
