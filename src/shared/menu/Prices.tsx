/*
 * Shows what a menu item costs for delivery, self-pickup and dine-in. `useChannels` combines the
 * item's data with the display options from the context and the managed shop's self-pickup status.
 * `Prices` then drops the hidden channels, and `Price` draws the amounts of the others.
 */
import {createContext, type ReactNode, use} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {FETCHO_BLUE, Gray, Space} from '@/ui/tokens';

import {formatPrice} from './formatPrice';
import type {ListedMenuItem} from './menuRecords';
import {useSellsSelfPickup} from './pickup';

type Channel = {
  type: 'delivery' | 'selfPickup' | 'dineIn';
  icon: ReactNode;
  price?: number | null;
  discountPrice?: number | null;
  /**
   * Null and undefined come from the item's availability fields and hide the channel, like false.
   */
  isShown: boolean | null | undefined;
};

/** Which prices `Prices` shows. A screen about one way of ordering hides the others. */
export const MenuItemDisplayOptionContext = createContext({
  showDeliveryPrice: true,
  showPickupPrice: true,
  showOfflinePrice: true,
});

/** Returns the ways to order an item, with their prices. */
function useChannels(data: ListedMenuItem): Channel[] {
  const {showDeliveryPrice, showPickupPrice, showOfflinePrice} = use(MenuItemDisplayOptionContext);
  // Describes the managed shop only. An item of another shop's order can't be judged by it, hence
  // the exception below.
  const managedShopSellsPickup = useSellsSelfPickup();
  /** True while staff pick items for a self-pickup order, maybe of another shop than the managed one. */
  const isForPickupOrder = showPickupPrice && !showDeliveryPrice;
  // Also the fallback for the other two channels. With a price of 50 and a pick-up price of 45,
  // self-pickup shows 45 and dine-in without its own price shows 50. A price of 0 counts as given.
  const price = data.price?.exact;
  // Delivery and self-pickup read separate discounts, without a fallback from one to the other.
  // Dine-in gets none.
  const discount = data.appliedSelfMenuPromotion;
  return [
    {
      type: 'delivery',
      icon: <RoamlyLogo size={14} />,
      price,
      discountPrice: discount?.discountPrice,
      isShown: showDeliveryPrice && data.deliveryAvailable,
    },
    {
      type: 'selfPickup',
      icon: <Icon name="PickupLogo" width={14} height={14} color={FETCHO_BLUE} />,
      price: data.selfPickupPrice?.exact ?? price,
      discountPrice: discount?.selfPickup?.discountPrice,
      isShown: showPickupPrice && data.selfPickupAvailable && (managedShopSellsPickup || isForPickupOrder),
    },
    {
      type: 'dineIn',
      icon: <Icon name="SpoonFork" width={14} height={14} />,
      price: data.offlinePrice?.exact ?? price,
      isShown: showOfflinePrice && data.offlineAvailable,
    },
  ];
}

export function Prices({data}: {data: ListedMenuItem}) {
  const channels = useChannels(data);
  return (
    <View style={styles.channels}>
      {channels
        .filter(({isShown}) => isShown)
        .map(({type, icon, price, discountPrice}) => (
          <View key={type} style={styles.channel}>
            {icon}
            <Price price={price} discountPrice={discountPrice} />
          </View>
        ))}
    </View>
  );
}

function Price({price, discountPrice}: Pick<Channel, 'price' | 'discountPrice'>) {
  // Tests the type, not the truth of the value, so a discount price of 0 still counts: with a
  // price of 50, it draws 0 in bold and 50 struck through.
  const isReduced = typeof discountPrice === 'number';
  return (
    <>
      {isReduced && <AppText fontWeight="Bold">{formatPrice(discountPrice)}</AppText>}
      {typeof price === 'number' && <AppText style={isReduced && styles.former}>{formatPrice(price)}</AppText>}
    </>
  );
}

const styles = StyleSheet.create({
  channels: {flexDirection: 'row', flexWrap: 'wrap', columnGap: Space.S8},
  channel: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  former: {color: Gray[400], textDecorationLine: 'line-through'},
});
