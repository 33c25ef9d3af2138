/*
 * Turns the price texts of one choice into small labelled amounts, one for each way to order. The
 * texts become numbers first, with empty ones taking over the delivery price, and those numbers
 * decide whether anything is rendered. The self-pickup chip also depends on whether the shop sells
 * that way.
 */
import {StyleSheet, View} from 'react-native';

import {formatPrice} from '@/shared/menu/formatPrice';
import {useSellsSelfPickup} from '@/shared/menu/pickup';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {FETCHO_BLUE, Gray, Radius, Space} from '@/ui/tokens';
import type {EditPropertyValue} from '../../state/editOptionPage';

/** Returns by how much the choice changes the price, for each way to order. */
const pricesOf = ({additionalPrice, selfPickupPrice, offlinePrice}: EditPropertyValue) => ({
  delivery: Number(additionalPrice.value),
  selfPickup: Number(selfPickupPrice.value || additionalPrice.value),
  offline: Number(offlinePrice.value || additionalPrice.value),
});

/** Shows by how much the choice changes the price. Hidden if it never does. */
export function PriceChips({choice}: {choice: EditPropertyValue}) {
  // Must stay above the early return, since React needs the same hooks in each render.
  const sellsSelfPickup = useSellsSelfPickup();
  // Texts of "10", "" and "0" give 10, 10 and 0: an empty text falls back to delivery, while "0"
  // is a real price and doesn't.
  const {delivery, selfPickup, offline} = pricesOf(choice);
  if (!delivery && !selfPickup && !offline) return null;
  const amount = (price: number) => <AppText>{(price > 0 ? '+' : '') + formatPrice(price)}</AppText>;
  return (
    <View style={styles.chips}>
      <View style={styles.chip}>
        <RoamlyLogo size={14} />
        {amount(delivery)}
      </View>
      {sellsSelfPickup && (
        <View style={styles.chip}>
          <Icon name="PickupLogo" width={14} height={14} color={FETCHO_BLUE} />
          {amount(selfPickup)}
        </View>
      )}
      <View style={styles.chip}>
        <Icon name="SpoonFork" width={14} height={14} />
        {amount(offline)}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: Space.S8},
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S4,
    paddingHorizontal: Space.S8,
    borderRadius: Radius.R8,
    backgroundColor: Gray[50],
  },
});
