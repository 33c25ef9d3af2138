import {useIsFocused} from '@react-navigation/native';
import {useEffect, useRef, useState} from 'react';
import {Keyboard, StyleSheet, View} from 'react-native';

import type {Screen} from '@/base/screen';
import {trackEvent} from '@/base/tracking';
import {PinMap} from '@/device/map';
import type {PinMapHandle} from '@/device/map/types';
import type {Coordinate} from '@/device/position/types';
import type {PlaceDetails} from '@/services/places/placeSearch';
import {CurrentLocationButton} from '@/shared/places/CurrentLocationButton';
import {GoogleMapSearchInput} from '@/shared/places/GoogleMapSearchInput';
import {AppPermission, requestAppPermission} from '@/ui/appPermission';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Gray, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

type Params = {
  /** The place of the pin at first. */
  marker?: Partial<Coordinate>;
  /** Called with the place of the pin when the user saves. */
  callback?: (place: Coordinate) => unknown;
};

/** Moves the shop's pin. The user moves the map, drags the pin, or searches for a place. */
const MapSelect: Screen<Params> = ({route}) => {
  const {marker, callback} = route.params;
  const isFocused = useIsFocused();
  const leave = useLeaveScreen();
  const map = useRef<PinMapHandle>(null);
  const [coordinate, setCoordinate] = useState(() => toCoordinate(marker));
  // Needed to show the device's location on the map.
  useEffect(() => void requestAppPermission(AppPermission.Location), []);

  const movePin = (place: Coordinate) => {
    setCoordinate(place);
    map.current?.moveTo(place);
  };
  const showPlace = ({geometry: {location}}: PlaceDetails) => {
    const {lat, lng} = location;
    Keyboard.dismiss();
    movePin({latitude: lat, longitude: lng});
  };
  const save = () => {
    trackEvent('editLocation_pressed');
    if (typeof callback === 'function') callback(coordinate);
    leave();
  };

  // Maps take much memory.
  if (!isFocused) return null;
  return (
    <CustomSafeAreaView style={styles.page} testID="mapSelect_page">
      <View onTouchMove={Keyboard.dismiss} style={StyleSheet.absoluteFill}>
        <PinMap
          ref={map}
          center={coordinate}
          onDrop={setCoordinate}
          onMove={setCoordinate}
          pin={coordinate}
          style={styles.map}
          testID="mapSelect_map"
        />
      </View>
      <GoogleMapSearchInput onSelectPlace={showPlace} />
      <CurrentLocationButton onFound={movePin} style={styles.locationButton} testID="mapSelect_device" />
      <View style={styles.footer}>
        <ButtonBar onPress={save} testID="mapSelect_save" />
      </View>
    </CustomSafeAreaView>
  );
};

const BANGKOK = {latitude: 13.722916, longitude: 100.580561};

/** Returns the place, or Bangkok without valid numbers: a deep link may have any params. */
const toCoordinate = ({latitude, longitude}: Partial<Coordinate> = {}): Coordinate => ({
  latitude: typeof latitude === 'number' ? latitude : BANGKOK.latitude,
  longitude: typeof longitude === 'number' ? longitude : BANGKOK.longitude,
});

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  map: {flex: 1},
  locationButton: {alignSelf: 'flex-end', margin: Space.S16, marginRight: Space.S24},
  footer: {marginTop: 'auto'},
});

export default MapSelect;
