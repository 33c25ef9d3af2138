import {useIsFocused} from '@react-navigation/native';
import {StyleSheet} from 'react-native';

import {PinMap} from '@/device/map';
import {useRestaurant} from '@/store/useRestaurant';
import {Radius, Space} from '@/ui/tokens';

const BANGKOK = {latitude: 13.722916, longitude: 100.580561};

/** A small map with the shop's pin. Only while the screen is focused, since maps take much memory. */
export function LocationMap() {
  const {latitude, longitude} = useRestaurant()?.businessInformation.contact?.address?.coordinate ?? {};
  const isFocused = useIsFocused();
  if (!isFocused || (latitude == null && longitude == null)) return null;
  const place = {latitude: latitude ?? BANGKOK.latitude, longitude: longitude ?? BANGKOK.longitude};
  // The inset is larger than the map, so the legal notice is out of sight.
  return <PinMap isStill center={place} noticeInset={100} pin={place} style={styles.map} testID="myRestaurant_map" />;
}

const styles = StyleSheet.create({
  map: {width: 60, height: 60, marginVertical: Space.S12, overflow: 'hidden', borderRadius: Radius.R8},
});
