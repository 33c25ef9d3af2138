/*
 * Shows what a promotion costs in each sales channel, with the channel's icon in front. `Prices`
 * decides which channels appear and which amounts they get, and `ChannelPrice` draws one of them.
 * Self-pickup always depends on `useSellsSelfPickup`, and outside of choices also on the
 * promotion's own `salesChannelAvailable`.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {formatPrice} from '@/shared/menu/formatPrice';
import {useSellsSelfPickup} from '@/shared/menu/pickup';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {FETCHO_BLUE, Gray, Space} from '@/ui/tokens';

type Amount = number | null;

type Props = {
  /** The delivery price after the discount, not the amount of the discount. */
  deliveryDiscountAmount?: Amount;
  /**
   * Outside of choices, delivery is left out if this is 0 or missing, even if there is a
   * discounted price.
   */
  deliveryOriginalPrice?: Amount;
  selfPickup?: {fullPrice?: Amount; discountPrice?: Amount; salesChannelAvailable?: boolean | null};
  /** Undefined in lists. "option": for the choices of a promotion, such as its sizes. */
  pageName?: 'detail' | 'option';
};

type ChannelPriceProps = {icon: ReactNode; price?: Amount; crossedOut?: Amount; isLarge?: boolean};

/**
 * Amounts are checked by type, so a price of 0 is still shown. The crossed-out amount only appears
 * if it differs: 80 and 100 show both, but 100 and 100 show 100 once.
 */
const ChannelPrice = ({icon, price, crossedOut, isLarge = false}: ChannelPriceProps) => (
  <View style={styles.channel}>
    {icon}
    {typeof price === 'number' && (
      <AppText fontSize={isLarge ? 'S16' : 'S14'} fontWeight={isLarge ? 'Bold' : 'Medium'}>
        {formatPrice(price)}
      </AppText>
    )}
    {typeof crossedOut === 'number' && crossedOut !== price && (
      <AppText style={styles.crossedOut}>{formatPrice(crossedOut)}</AppText>
    )}
  </View>
);

/** The prices for delivery and self-pickup, beside the crossed-out full prices. Choices only have full prices. */
export function Prices({
  deliveryDiscountAmount: deliveryPrice,
  deliveryOriginalPrice: fullDeliveryPrice,
  selfPickup = {},
  pageName,
}: Props) {
  const sellsSelfPickup = useSellsSelfPickup();
  const {discountPrice: pickupPrice, fullPrice: fullPickupPrice, salesChannelAvailable} = selfPickup;
  const deliveryIcon = <RoamlyLogo size={14} />;
  const pickupIcon = <Icon name="PickupLogo" width={14} height={14} color={FETCHO_BLUE} />;
  // Choices pass their full price as `price`, so nothing is crossed out. A channel keeps its icon
  // here even if its price is missing.
  if (pageName === 'option') {
    return (
      <View style={styles.row}>
        <ChannelPrice icon={deliveryIcon} price={fullDeliveryPrice} />
        {sellsSelfPickup && <ChannelPrice icon={pickupIcon} price={fullPickupPrice} />}
      </View>
    );
  }
  const isLarge = pageName === 'detail';
  // `Boolean` matters here: a bare 0 before `&&` would be rendered as a child, and React Native
  // fails on text outside of a text component.
  return (
    <View style={styles.row}>
      {Boolean(fullDeliveryPrice) && (
        <ChannelPrice icon={deliveryIcon} price={deliveryPrice} crossedOut={fullDeliveryPrice} isLarge={isLarge} />
      )}
      {sellsSelfPickup && salesChannelAvailable && Boolean(fullPickupPrice) && (
        <ChannelPrice icon={pickupIcon} price={pickupPrice} crossedOut={fullPickupPrice} isLarge={isLarge} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: Space.S8},
  channel: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  crossedOut: {color: Gray[400], textDecorationLine: 'line-through'},
});
