/*
 * Offers the price ranges as boxes, of which the one matching the form's value is selected.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Space} from '@/ui/tokens';
import {PriceBox} from '../../components/PriceBox';
import {priceRanges} from '../../priceRanges';

/**
 * Despite its name, averagePrice holds the type of a range, such as 'SPENDY', not an amount. A
 * value that matches no range leaves all boxes unselected.
 */
type Props = {averagePrice: string; setAveragePrice: (type: string) => void};

/** The price range of a meal per person. */
export const EditPrice = ({averagePrice, setAveragePrice}: Props) => (
  <>
    <AppText fontSize="S16" fontWeight="Bold" role="heading">
      {t('my_restaurant.average_price')}
    </AppText>
    <View style={styles.boxes}>
      {priceRanges.map(range => (
        <PriceBox
          key={range.type}
          range={range}
          selected={range.type === averagePrice}
          onPress={() => setAveragePrice(range.type)}
        />
      ))}
    </View>
  </>
);

const styles = StyleSheet.create({boxes: {flexDirection: 'row', flexWrap: 'wrap', gap: Space.S8}});
