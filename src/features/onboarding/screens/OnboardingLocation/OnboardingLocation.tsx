/*
 * Lets the user place the shop's pin on a map and saves the position. `MapLocation` reports each
 * new pin to the state here, and the confirm button compares that pin with the device's position.
 * A pin near the device is saved at once, while a distant one, or an unknown device position,
 * first needs a confirmation. Saving also decides whether the postal code still fits, then opens
 * the address step.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import type {ScreenProps} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import type {Coordinate} from '@/device/position/types';
import {t} from '@/i18n/i18n';
import {keepStreetParts} from '@/shared/shop/streetAddress';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {actionsChain} from '@/store/operations/chain';
import {useRestaurant} from '@/store/useRestaurant';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Saving} from '@/ui/Saving';
import {Spinner} from '@/ui/Spinner';
import {Column, Gray, Space} from '@/ui/tokens';
import {StepTitle} from '../../steps/StepTitle';
import {trackOnboardingLocation} from '../../steps/trackers';
import {distanceBetween} from './distance';
import {getCurrentLocation} from './getCurrentLocation';
import {MapLocation} from './MapLocation';

/** Staff are mostly in the shop. So the user has to confirm a pin that is farther from the device. */
const NEAR_DEVICE_METRES = 100;

/** If the pin moves farther, the shop needs a new postal code. */
const SAME_ZIPCODE_METRES = 100;

/** Asks for the position of the shop. */
export default function Location({navigation}: ScreenProps) {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const address = shop?.businessInformation.contact?.address ?? {};
  const {latitude, longitude} = address.coordinate ?? {};
  // Both numbers must be there and differ from 0. Otherwise the shop counts as having no position,
  // and the map looks for a start itself.
  const savedPosition = latitude && longitude ? {latitude, longitude} : undefined;
  // Starts at the saved position and then follows the map. It stays undefined until there is a
  // position, which `confirm` has to check.
  const [pin, setPin] = useState<Coordinate | undefined>(savedPosition);

  const [save, isSaving] = useOneAtATime(async (coordinate: Coordinate) => {
    if (!shop) return;
    // Without a saved position there is nothing to compare, so the distance is 0 and the postal
    // code isn't reset.
    const movedMetres = savedPosition ? distanceBetween(savedPosition, coordinate) : 0;
    // The address is one text that ends with the regions, which change with the pin. So find house number and street
    // now, for the next step.
    keepStreetParts(address);
    // A move of 150 m sends an empty postal code. At exactly 100 m the value is still undefined.
    const zipcode = movedMetres > SAME_ZIPCODE_METRES ? '' : undefined;
    const input = {id: shop.id, contact: {address: {coordinate, zipcode}}};
    // If this promise rejects, the lines below don't run: no step is tracked and the user stays on
    // the map.
    await dispatch(actionsChain.restaurantInformationUpdate(input, shop.businessInformation));
    trackOnboardingLocation.next();
    if (navigation.isFocused()) navigate('onboardingAddress');
  });

  // Saves nothing by itself. Only the second button calls `save`, with the pin that was checked,
  // and the first has no handler. The text depends on whether the pin is far from the device or
  // the device wasn't found.
  const askIfPinIsRight = (coordinate: Coordinate, isDeviceKnown: boolean) => {
    const title = t('onboarding.location.alert.title');
    const text = t(`onboarding.location.alert.${isDeviceKnown ? 'description1' : 'description2'}`);
    const buttons = [
      {text: t('onboarding.location.alert.checkAgain')},
      {text: t('common.confirm'), onPress: () => save(coordinate)},
    ];
    dispatch(actionsAlert.setCustomAlert(title, text, buttons));
  };
  const [confirm, isLocating] = useOneAtATime(async () => {
    // A failure isn't an error for the user here: `device` is then missing, and the question below
    // takes over.
    const [device] = await execPromise(getCurrentLocation());
    // Finding the device takes time. If the user has left meanwhile, no alert may open over
    // another screen and nothing is saved.
    if (!navigation.isFocused()) return;
    if (!pin) {
      dispatch(actionsAlert.setCustomAlert(t('onboarding.location.title'), t('onboarding.location.alert.noPlace')));
      return;
    }
    // With the device 80 m away, the pin is saved directly. At 250 m, or without a device
    // position, the user is asked.
    const isNearDevice = device && distanceBetween(pin, device) <= NEAR_DEVICE_METRES;
    if (isNearDevice) save(pin);
    else askIfPinIsRight(pin, Boolean(device));
  });
  return (
    <CustomSafeAreaView style={styles.page}>
      <View style={styles.title}>
        <StepTitle title={t('onboarding.location.title')} description={t('onboarding.location.description')} />
      </View>
      <MapLocation currentPosition={setPin} pin={pin} savedPosition={savedPosition} />
      <ButtonBar onPress={confirm} testID="onboarding_location_confirm" text={t('onboarding.location.buttonText')} />
      <Saving visible={isSaving} />
      <Spinner visible={isLocating} />
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  title: {...Column.Form, padding: Space.S16},
});
