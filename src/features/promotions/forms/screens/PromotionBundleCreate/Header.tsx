import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Space} from '@/ui/tokens';

import {Description} from '../../components/Description';
import {Prices} from '../../components/Prices';
import {PromotionImage} from '../../components/PromotionImage';
import {usePhotoUpload} from '../../components/usePhotoUpload';

export type BundlePhoto = {id: string | number; thumbnailUrl: string};

type Props = {
  restaurantId: number;
  thumbnailUrl: string;
  name: string;
  description: string;
  price: number;
  selfPickupPrice: number;
  onPhotoChange: (photo: BundlePhoto) => void;
};

/** The set as the new item of the menu that it becomes. */
export function Header({restaurantId, thumbnailUrl, name, description, price, selfPickupPrice, onPhotoChange}: Props) {
  const photoUpload = usePhotoUpload(restaurantId, ({id, thumbUrl}) =>
    onPhotoChange({id, thumbnailUrl: thumbUrl ?? ''}),
  );
  return (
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
}

const styles = StyleSheet.create({
  header: {flexDirection: 'row', gap: Space.S16},
  texts: {flex: 1, gap: Space.S4},
});
