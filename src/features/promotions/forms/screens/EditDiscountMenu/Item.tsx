/*
 * Shows the item's photo, name, description and prices before the discount, all read-only and
 * taken from the fields it is given.
 */
import {Image, StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Gray, Radius, Space} from '@/ui/tokens';

import type {PromotionFields} from '../../../list/records';
import {Prices} from '../../components/Prices';
import {pricesOf} from './discountDraft';

/** The menu item that has the discount. */
export function Item({fields}: {fields: PromotionFields}) {
  // A self-pickup price of 0 or none falls back to the delivery price: 100 and 0 show as 100 for
  // both.
  const {originalPrice, selfPickupPrice} = pricesOf(fields);
  return (
    <View style={styles.item}>
      {fields.photo?.largeUrl && <Image source={{uri: fields.photo.largeUrl}} style={styles.photo} />}
      <View style={styles.texts}>
        <AppText fontWeight="Bold" numberOfLines={1}>
          {fields.name}
        </AppText>
        <Prices onlinePrice={originalPrice} selfPickupPrice={selfPickupPrice} />
        <AppText color={Gray[550]}>{fields.description}</AppText>
      </View>
    </View>
  );
}

/**
 * The texts take the width beside the photo, or the full row if there is no photo.
 */
const styles = StyleSheet.create({
  item: {flexDirection: 'row', gap: Space.S16},
  photo: {width: 65, height: 65, borderRadius: Radius.R8},
  texts: {flex: 1, gap: Space.S4},
});
