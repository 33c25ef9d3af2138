/*
 * Draws one list entry as a card, with the shop's name and delivery fee from the store and the
 * photo from the caller. The picture is thus visible in place before anything is uploaded.
 */
import {Image, StyleSheet, View} from 'react-native';

import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Gray, Radius, Space} from '@/ui/tokens';

import {DeliveryFee} from '../../photos/DeliveryFee';

/** A preview of the shop in the list of restaurants on Roamly. `image`: the suggested photo. */
export function RestaurantInfo({image}: {image?: string | null}) {
  // May be undefined; the name is then left empty, and the card keeps its shape.
  const restaurant = useRestaurant();
  return (
    <View style={styles.ground}>
      <View style={styles.card}>
        <View style={styles.photo}>
          {image && <Image source={{uri: image}} style={StyleSheet.absoluteFill} testID="photoSuggestion_preview" />}
        </View>
        <View style={styles.texts}>
          <AppText fontWeight="Bold" numberOfLines={1}>
            {restaurant?.businessInformation?.name?.primary}
          </AppText>
          <View style={styles.bar} />
          <DeliveryFee />
        </View>
      </View>
    </View>
  );
}

/**
 * `photo` has no height of its own. The row stretches it to the height of the texts, and the
 * picture fills it absolutely, so a large picture can't make the card taller. Without one, the
 * grey ground shows.
 */
const styles = StyleSheet.create({
  ground: {padding: Space.S24, backgroundColor: Gray[50]},
  card: {
    flexDirection: 'row',
    alignSelf: 'center',
    width: '100%',
    maxWidth: 400,
    borderRadius: Radius.R12,
    backgroundColor: Gray.white,
  },
  photo: {width: 90, overflow: 'hidden', borderRadius: Radius.R12, backgroundColor: Gray[75]},
  texts: {flex: 1, gap: Space.S8, padding: Space.S12},
  bar: {width: 66, height: 16, borderRadius: Radius.R4, backgroundColor: Gray[75]},
});
