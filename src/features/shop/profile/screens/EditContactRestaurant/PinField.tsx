import {StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {enableLocationServices} from '@/device/locationServices';
import {PinMap} from '@/device/map';
import type {Coordinate} from '@/device/position/types';
import {t} from '@/i18n/i18n';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Radius} from '@/ui/tokens';
import {useContactForm} from './useContactForm';

/** A small map with the shop's pin. A press opens the large map, where the user can move the pin. */
export function PinField({movePin}: {movePin: (place: Coordinate) => void}) {
  const [{coordinate}] = useContactForm();
  const {latitude = 0, longitude = 0} = coordinate.value;
  const place = {latitude, longitude};

  const openMap = async () => {
    // Location services are optional: the user can also find the place on the map.
    await execPromise(enableLocationServices());
    navigate('mapSelect', {marker: place, callback: movePin});
  };
  return (
    <TouchableOpacity
      accessibilityLabel={t('my_restaurant.editContact.locationTopic')}
      onPress={() => void openMap()}
      style={styles.frame}
      testID="editContact_map"
    >
      <PinMap isStill center={place} pin={place} style={styles.map} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  frame: {height: 200, overflow: 'hidden', borderRadius: Radius.R8},
  map: {flex: 1},
});
