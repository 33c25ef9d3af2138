import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {formatPrice} from '@/shared/menu/formatPrice';
import {useSellsSelfPickup} from '@/shared/menu/pickup';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {FETCHO_BLUE, Gray, Space} from '@/ui/tokens';

type Amount = number | null;

export type PricesProps = {
  deliveryDiscountAmount?: Amount;
  deliveryOriginalPrice?: Amount;
  selfPickup?: {fullPrice?: Amount; discountPrice?: Amount; salesChannelAvailable?: boolean | null};
  /** Undefined in lists. "option": for a choice of a promotion, which only has full prices. */
  pageName?: 'detail' | 'option';
};

type EntryProps = {icon: ReactNode; price?: Amount; fullPrice?: Amount; pageName?: 'detail' | 'option'};

function Entry({icon, price, fullPrice, pageName}: EntryProps) {
  const isOption = pageName === 'option';
  const main = isOption ? fullPrice : price;
  const former = isOption ? price : fullPrice;
  const isLarge = pageName === 'detail';
  return (
    <View style={styles.entry}>
      {icon}
      {typeof main === 'number' && (
        <AppText fontSize={isLarge ? 'S16' : 'S14'} fontWeight={isLarge ? 'Bold' : 'Medium'}>
          {formatPrice(main)}
        </AppText>
      )}
      {typeof former === 'number' && former !== main && <AppText style={styles.former}>{formatPrice(former)}</AppText>}
    </View>
  );
}

/** The prices with a promotion and without, for delivery and self-pickup. */
export function Prices({deliveryDiscountAmount, deliveryOriginalPrice, selfPickup = {}, pageName}: PricesProps) {
  const sellsSelfPickup = useSellsSelfPickup();
  const {fullPrice, discountPrice, salesChannelAvailable} = selfPickup;
  const isOption = pageName === 'option';
  return (
    <View style={styles.row}>
      {(isOption || Boolean(deliveryOriginalPrice)) && (
        <Entry
          icon={<RoamlyLogo size={14} />}
          price={deliveryDiscountAmount}
          fullPrice={deliveryOriginalPrice}
          pageName={pageName}
        />
      )}
      {sellsSelfPickup && (isOption || (salesChannelAvailable && Boolean(fullPrice))) && (
        <Entry
          icon={<Icon name="PickupLogo" width={14} height={14} color={FETCHO_BLUE} />}
          price={discountPrice}
          fullPrice={fullPrice}
          pageName={pageName}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: Space.S8},
  entry: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  former: {color: Gray[400], textDecorationLine: 'line-through'},
});
