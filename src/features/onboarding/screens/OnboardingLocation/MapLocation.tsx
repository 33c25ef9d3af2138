import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useRef} from 'react';
import {Keyboard, StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {PinMap} from '@/device/map';
import type {PinMapHandle} from '@/device/map/types';
import type {Coordinate} from '@/device/position/types';
import type {PlaceDetails} from '@/services/places/placeSearch';
import {CurrentLocationButton} from '@/shared/places/CurrentLocationButton';
import {GoogleMapSearchInput} from '@/shared/places/GoogleMapSearchInput';
import {AppPermission, requestAppPermission} from '@/ui/appPermission';
import {Frame, Space} from '@/ui/tokens';
import {getCurrentLocation} from './getCurrentLocation';

/** Where the map begins while nobody knows the shop's place. */
const BANGKOK: Coordinate = {latitude: 13.764508, longitude: 100.53817};

type Props = {
  /** Where the server has the shop. */
  savedPosition?: Coordinate;
  pin?: Coordinate;
  /** Hears of each place that the pin comes to. */
  currentPosition: (place: Coordinate) => void;
};

/** The map with the shop's pin, which goes where the map is moved, the pin dragged, or a place looked up. */
export function MapLocation({savedPosition, pin, currentPosition}: Props) {
  const isFocused = useIsFocused();
  const map = useRef<PinMapHandle>(null);
  const isTouched = useRef(false);

  const movePin = (place: Coordinate) => {
    currentPosition(place);
    map.current?.moveTo(place);
  };
  const findStartPosition = useEffectEvent(async () => {
    // Also where the shop has its pin: on Android nothing asks later, and no look for the device would find it.
    await requestAppPermission(AppPermission.Location);
    if (savedPosition) return;
    const [device] = await execPromise(getCurrentLocation());
    // The user may have been faster.
    if (device && !isTouched.current) movePin(device);
  });
  useEffect(() => void findStartPosition(), []);
  const showSavedPosition = useEffectEvent(() => savedPosition && map.current?.moveTo(savedPosition));
  // By its figures: every reload of the shop brings a new record, and the pin must stay where the user has put it.
  useEffect(() => void showSavedPosition(), [savedPosition?.latitude, savedPosition?.longitude]);

  const showPlace = ({geometry: {location}}: PlaceDetails) => {
    const {lat, lng} = location;
    isTouched.current = true;
    Keyboard.dismiss();
    movePin({latitude: lat, longitude: lng});
  };

  if (!isFocused) return null;
  return (
    <View style={styles.frame}>
      <View
        onStartShouldSetResponderCapture={() => {
          isTouched.current = true;
          return false;
        }}
        onTouchMove={Keyboard.dismiss}
        style={StyleSheet.absoluteFill}
      >
        <PinMap
          ref={map}
          center={pin ?? BANGKOK}
          onDrop={currentPosition}
          // The map also tells how it settles at first: nobody has chosen that place.
          onMove={middle => isTouched.current && currentPosition(middle)}
          pin={pin}
          style={styles.map}
          testID="onboardingLocation_map"
        />
      </View>
      <GoogleMapSearchInput onSelectPlace={showPlace} />
      <CurrentLocationButton onFound={movePin} style={styles.device} testID="onboardingLocation_device" />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {...Frame, flex: 1, margin: Space.S16, marginTop: 0, overflow: 'hidden'},
  map: {flex: 1},
  device: {position: 'absolute', right: 20, bottom: Space.S24},
});
