/*
 * Shows up to two prices side by side, each with the logo of its channel. A price of 0 hides its
 * channel, and the self-pickup price also needs a restaurant that sells this way.
 */
import {StyleSheet, View} from 'react-native';

import {formatPrice} from '@/shared/menu/formatPrice';
import {useSellsSelfPickup} from '@/shared/menu/pickup';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {FETCHO_BLUE, Gray, Space} from '@/ui/tokens';

/**
 * With an `onlinePrice` of 0 and a `selfPickupPrice` of 80, only the pickup price can appear. If
 * both are 0, the row stays empty.
 */
type Props = {onlinePrice: number; selfPickupPrice: number};

/** The prices of a menu item before the discount, for delivery and self-pickup. */
export function Prices({onlinePrice, selfPickupPrice}: Props) {
  const sellsSelfPickup = useSellsSelfPickup();
  return (
    <View style={styles.row}>
      {onlinePrice !== 0 && (
        <View style={styles.row} testID="channelPrice_online">
          <RoamlyLogo size={14} />
          <AppText color={Gray[700]}>{formatPrice(onlinePrice)}</AppText>
        </View>
      )}
      {sellsSelfPickup && selfPickupPrice !== 0 && (
        <View style={styles.row} testID="channelPrice_selfPickup">
          <Icon name="PickupLogo" color={FETCHO_BLUE} width={14} height={14} />
          <AppText color={Gray[700]}>{formatPrice(selfPickupPrice)}</AppText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({row: {flexDirection: 'row', alignItems: 'center', gap: Space.S4}});
