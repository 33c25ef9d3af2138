/*
 * Lists the shop's conveniences as one translated line each, read straight from the store. The
 * values are first turned into display texts under short names, and those names then select the
 * sentence around each text. Lines without a value are skipped.
 */
import {View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Gray} from '@/ui/tokens';

/** The shop's conveniences. Empty until the shop has entered its seats, Wi-Fi or parking. */
export function Convenience() {
  const {wifi, numberOfSeats, parking, creditCardAccepted, goodForKids, goodForGroups} =
    useRestaurant()?.businessInformation ?? {};
  // Answers about cards, kids or groups don't count here, so they stay hidden until one of these
  // three is set. MyRestaurant counts the same three to offer the add button, so keep both in
  // step.
  if (!wifi && !numberOfSeats && !parking) return null;

  /** Returns undefined if the shop hasn't answered. */
  const getYesOrNo = (name: 'credit' | 'kids' | 'group', value?: boolean | null) =>
    value == null ? undefined : t(`my_restaurant.${name}_${value ? 'yes' : 'no'}`);
  // The order of these keys is the order of the lines. A code without a translation is shown as it
  // is, through `defaultValue`.
  const values = {
    wifi: wifi && t(`my_restaurant.wifi_enum.${wifi}`, {defaultValue: wifi}),
    seat: numberOfSeats && t(`my_restaurant.seating_enum.${numberOfSeats}`, {defaultValue: numberOfSeats}),
    parking: parking && t(`my_restaurant.parking_enum.${parking}`, {defaultValue: parking}),
    credit: getYesOrNo('credit', creditCardAccepted),
    kids: getYesOrNo('kids', goodForKids),
    group: getYesOrNo('group', goodForGroups),
  };
  return (
    <View>
      {(Object.keys(values) as (keyof typeof values)[]).map(name =>
        values[name] ? (
          <AppText key={name} color={Gray[700]}>
            {t(`my_restaurant.home.convenience_detail.${name}`, {value: values[name]})}
          </AppText>
        ) : null,
      )}
    </View>
  );
}
