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

/**
 * Metres. Who prepares a shop mostly stands in it: a pin farther away may be a slip. One that moves less keeps its postal
 * code.
 */
const NEAR = 100;

/** Asks where the shop is. */
export default function Location({navigation}: ScreenProps) {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const address = shop?.businessInformation.contact?.address ?? {};
  const {latitude, longitude} = address.coordinate ?? {};
  const stored = latitude && longitude ? {latitude, longitude} : undefined;
  const [place, setPlace] = useState<Coordinate | undefined>(stored);

  const [save, isSaving] = useOneAtATime(async (coordinate: Coordinate) => {
    if (!shop) return;
    const way = stored ? distanceBetween(stored, coordinate) : 0;
    keepStreetParts(address);
    const zipcode = way > NEAR ? '' : undefined;
    const input = {id: shop.id, contact: {address: {coordinate, zipcode}}};
    await dispatch(actionsChain.restaurantInformationUpdate(input, shop.businessInformation));
    trackOnboardingLocation.next();
    if (navigation.isFocused()) navigate('onboardingAddress');
  });

  const [confirm, isLocating] = useOneAtATime(async () => {
    const [device] = await execPromise(getCurrentLocation());
    if (!navigation.isFocused()) return;
    if (place && device && distanceBetween(place, device) <= NEAR) {
      save(place);
      return;
    }
    if (!place) {
      dispatch(actionsAlert.setCustomAlert(t('onboarding.location.title'), t('onboarding.location.alert.noPlace')));
      return;
    }
    const checkAgain = {text: t('onboarding.location.alert.checkAgain')};
    dispatch(
      actionsAlert.setCustomAlert(
        t('onboarding.location.alert.title'),
        t(`onboarding.location.alert.${device ? 'description1' : 'description2'}`),
        [checkAgain, {text: t('common.confirm'), onPress: () => save(place)}],
      ),
    );
  });
  return (
    <CustomSafeAreaView style={styles.page}>
      <View style={styles.title}>
        <StepTitle title={t('onboarding.location.title')} description={t('onboarding.location.description')} />
      </View>
      <MapLocation currentPosition={setPlace} pin={place} stored={stored} />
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
