/*
 * Renders a read-only preview from the values passed in as props, without loading or saving
 * anything itself. One closure applies the discount terms, so the card and the rows for each sales
 * channel follow the same price rule. The card shows the online price as customers see it, and the
 * rows below compare old and new prices. Two hooks decide about the pickup row: one can remove it,
 * the other can help to grey it out.
 */
import type {ReactNode} from 'react';
import {Image, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useSellsSelfPickup} from '@/shared/menu/pickup';
import {useIsMart} from '@/store/mart';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {FETCHO_BLUE, Gray, Radius, Red, Space} from '@/ui/tokens';
import {DiscountType} from '../kinds';
import {getDiscountedPriceByDiscountType} from './priceRules';

type Props = {
  menuName: string;
  imageUrl?: string;
  onlinePrice: number;
  /** `onlinePrice` by default. If this is 0, only the struck-through price is `onlinePrice`. */
  selfPickupPrice?: number;
  /**
   * Covers the menu item alone. The shop must sell self-pickup as well before the row appears as
   * active.
   */
  selfPickupAvailable: boolean;
  /**
   * Read together with `discountType`: 10 means 10% for a percentage, but ฿10 for an amount.
   */
  discountAmount: number;
  discountType: DiscountType;
};

/**
 * Gives "10%" or "฿10" for a value of 10. Other types yield an empty text, so the badge is still
 * drawn, but its translation gets no value to show.
 */
function discountLabel(amount: number, type: DiscountType): string {
  if (type === DiscountType.Percentage) return `${amount}%`;
  return type === DiscountType.Amount ? `฿${amount}` : '';
}

/** Shows staff how customers see a menu item with its discount, and its price in each sales channel. */
export function NewSMPMenuPreview({
  menuName,
  imageUrl,
  onlinePrice,
  selfPickupPrice,
  selfPickupAvailable,
  discountAmount,
  discountType,
}: Props) {
  const isMart = useIsMart();
  const shopSellsPickup = useSellsSelfPickup();
  // Both must agree: an item available for pickup in a shop without pickup still gets a grey row.
  // The row stays visible in that case, since only `isMart` removes it.
  const sellsPickup = selfPickupAvailable && shopSellsPickup;
  // Binds the discount terms, so that callers pass just a base price. For ฿59 and 10%, 59 - 5.9 =
  // 53.1 is rounded up to 54.
  const discounted = (price: number) => getDiscountedPriceByDiscountType(price, discountAmount, discountType);
  // `Boolean(imageUrl)` matters for an empty URL: React Native would otherwise try to render the
  // empty string outside a text element, which is an error. The badge lies inside the same
  // condition, so without a photo there is no badge either.
  return (
    <View style={styles.panel}>
      <AppText fontWeight="Bold">{t('menu.addProductUnit.preview')}</AppText>
      <View style={styles.card}>
        {Boolean(imageUrl) && (
          <View>
            <Image source={{uri: imageUrl}} style={styles.photo} />
            <AppText color={Gray.white} fontSize="S10" fontWeight="Bold" style={styles.badge}>
              {t('promotion.roamlyPreviewDiscount', {value: discountLabel(discountAmount, discountType)})}
            </AppText>
          </View>
        )}
        <View style={styles.texts}>
          <AppText numberOfLines={1}>{menuName}</AppText>
          <View style={styles.row}>
            <AppText color={Red[600]} fontWeight="Bold">{`฿${discounted(onlinePrice)}`}</AppText>
            <OldPrice price={onlinePrice} />
          </View>
        </View>
      </View>
      <Channel
        icon={<RoamlyLogo size={16} />}
        name={t('menu.salesChannel.online')}
        oldPrice={onlinePrice}
        price={discounted(onlinePrice)}
      />
      {!isMart && (
        <Channel
          icon={<Icon name="PickupLogo" width={16} height={16} color={sellsPickup ? FETCHO_BLUE : Gray[500]} />}
          isOff={!sellsPickup}
          name={t('menu.salesChannel.pickup')}
          oldPrice={selfPickupPrice || onlinePrice}
          price={discounted(selfPickupPrice ?? onlinePrice)}
        />
      )}
      <AppText color={Gray[500]} fontSize="S12">
        {t('menu.editMenu.previewMessage')}
      </AppText>
    </View>
  );
}

const OldPrice = ({price}: {price: number}) => <AppText color={Gray[500]} style={styles.old}>{`฿${price}`}</AppText>;

type ChannelProps = {icon: ReactNode; name: string; oldPrice: number; price: number; isOff?: boolean};

/**
 * `isOff` greys the name and the new price. The old price is grey in both states. The online row
 * leaves `isOff` out and so keeps the darker colour.
 */
const Channel = ({icon, name, oldPrice, price, isOff = false}: ChannelProps) => (
  <View style={styles.row}>
    {icon}
    <AppText color={isOff ? Gray[500] : Gray[700]} style={styles.texts}>
      {name}
    </AppText>
    <OldPrice price={oldPrice} />
    <AppText color={isOff ? Gray[500] : Gray[700]} fontWeight="Bold">{`฿${price}`}</AppText>
  </View>
);

/**
 * `texts` serves the card and the channel rows: its `flex: 1` takes the free width, which pushes a
 * row's prices to the right edge. `badge` is positioned absolutely, so it covers the photo's
 * corner without changing the layout.
 */
const styles = StyleSheet.create({
  panel: {gap: Space.S8, padding: Space.S16, borderRadius: Radius.R8, backgroundColor: Gray[25]},
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    padding: Space.S12,
    borderRadius: Radius.R8,
    backgroundColor: Gray.white,
  },
  photo: {width: 64, height: 64, borderRadius: Radius.R8},
  badge: {position: 'absolute', top: 0, left: 0, paddingHorizontal: Space.S4, backgroundColor: Red[600]},
  texts: {flex: 1},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  old: {textDecorationLine: 'line-through'},
});
