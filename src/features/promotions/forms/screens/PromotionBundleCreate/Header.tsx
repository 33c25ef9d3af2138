/*
 * Shows the head of the bundle form: the photo with its upload control beside the name, both
 * prices and the description. It computes nothing and keeps no state, so the values follow the
 * caller's form at each render.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Space} from '@/ui/tokens';

import {Description} from '../../components/Description';
import {Prices} from '../../components/Prices';
import {type PhotoUpload, PromotionImage} from '../../components/PromotionImage';

/**
 * `price` is the online price, shown next to the one for self-pickup. `photoUpload` carries the
 * progress and the handler for choosing a photo, while the picture itself comes from
 * `thumbnailUrl`.
 */
type Props = {
  photoUpload: PhotoUpload;
  thumbnailUrl: string;
  name: string;
  description: string;
  price: number;
  selfPickupPrice: number;
};

/** The new menu item that the bundle becomes: its photo, name, prices and items. */
export const Header = ({photoUpload, thumbnailUrl, name, description, price, selfPickupPrice}: Props) => (
  <View style={styles.header}>
    <PromotionImage {...photoUpload} photo={{uri: thumbnailUrl}} />
    <View style={styles.texts}>
      <AppText fontSize="S16" fontWeight="Bold" numberOfLines={2} testID="createBundle_name">
        {name}
      </AppText>
      <Prices onlinePrice={price} selfPickupPrice={selfPickupPrice} />
      <Description text={description} testID="createBundle_description" />
    </View>
  </View>
);

const styles = StyleSheet.create({
  header: {flexDirection: 'row', gap: Space.S16},
  texts: {flex: 1, gap: Space.S4},
});
