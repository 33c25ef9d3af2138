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

/** The middle of the map until the position of the shop or the device is known. */
const BANGKOK: Coordinate = {latitude: 13.764508, longitude: 100.53817};

type Props = {
  /** The shop's position on the server. */
  savedPosition?: Coordinate;
  pin?: Coordinate;
  /** Called with each new position of the pin. */
  currentPosition: (place: Coordinate) => void;
};

/**
 * A map with the shop's pin. To move the pin, the user can move the map, drag the pin, search for a place, or press the
 * button for the device's position.
 */
export function MapLocation({savedPosition, pin, currentPosition: reportPin}: Props) {
  const isFocused = useIsFocused();
  const map = useRef<PinMapHandle>(null);
  const isTouched = useRef(false);

  const movePin = (place: Coordinate) => {
    reportPin(place);
    map.current?.moveTo(place);
  };
  const findStartPosition = useEffectEvent(async () => {
    // Ask for the permission even if the shop has a pin. The device's position is also needed later, and on Android,
    // finding it doesn't ask for the permission.
    await requestAppPermission(AppPermission.Location);
    if (savedPosition) return;
    const [device] = await execPromise(getCurrentLocation());
    // The user may have moved the map by now.
    if (device && !isTouched.current) movePin(device);
  });
  useEffect(() => void findStartPosition(), []);
  const showSavedPosition = useEffectEvent(() => savedPosition && map.current?.moveTo(savedPosition));
  // Compare the numbers: each reload of the shop creates a new object, which must not move the pin.
  useEffect(() => void showSavedPosition(), [savedPosition?.latitude, savedPosition?.longitude]);

  const showPlace = ({geometry: {location}}: PlaceDetails) => {
    const {lat, lng} = location;
    isTouched.current = true;
    Keyboard.dismiss();
    movePin({latitude: lat, longitude: lng});
  };

  // When the user comes back, a new map opens at the pin.
  if (!isFocused) return null;
  return (
    <View style={styles.frame}>
      <View
        onStartShouldSetResponderCapture={() => {
          // Only notes the touch, and leaves it to the map.
          isTouched.current = true;
          return false;
        }}
        onTouchMove={Keyboard.dismiss}
        style={StyleSheet.absoluteFill}
      >
        <PinMap
          ref={map}
          center={pin ?? BANGKOK}
          onDrop={reportPin}
          // The map also reports its first position, which the user hasn't chosen.
          onMove={middle => isTouched.current && reportPin(middle)}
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
