import {StyleSheet} from 'react-native';

import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Orange} from '@/ui/tokens';

/** What a meal costs a person: the server's values, in baht, and in signs. */
export const PRICE = {
  TYPE: ['CHEAP', 'MODERATE', 'SPENDY', 'SPLURGE', 'ABOVE_1000'],
  RANGE: ['< 100', '101-250', '251-500', '501-1000', '> 1000'],
  SYMBOL: ['฿', '฿฿', '฿฿฿', '฿฿฿฿', '฿฿฿฿฿'],
};

type Props = {
  /** The position in `PRICE`. */
  range: number;
  selected: boolean;
  onPress: () => void;
};

export const PriceBox = ({range, selected, onPress}: Props) => (
  <TouchableOpacity
    accessibilityRole="radio"
    aria-checked={selected}
    onPress={onPress}
    style={[styles.box, selected && styles.selected]}
    testID={`priceBox_${PRICE.TYPE[range]}`}
  >
    <AppText color={Gray[550]}>{PRICE.RANGE[range]}</AppText>
    <AppText>{PRICE.SYMBOL[range]}</AppText>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  box: {...Frame, alignItems: 'center', justifyContent: 'center', width: 90, height: 70},
  selected: {borderColor: Orange[600]},
});
