/*
 * Draws one price range as a radio button, with the amount in baht above its signs. It keeps no
 * state: the caller decides which box is `selected`, and a press only calls `onPress`. The test id
 * ends in the range's type, as in `priceBox_CHEAP`.
 */
import {StyleSheet} from 'react-native';

import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Orange} from '@/ui/tokens';
import type {PriceRange} from '../priceRanges';

type Props = {
  range: PriceRange;
  selected: boolean;
  onPress: () => void;
};

export const PriceBox = ({range, selected, onPress}: Props) => (
  <TouchableOpacity
    accessibilityRole="radio"
    aria-checked={selected}
    onPress={onPress}
    style={[styles.box, selected && styles.selected]}
    testID={`priceBox_${range.type}`}
  >
    <AppText color={Gray[550]}>{range.baht}</AppText>
    <AppText>{range.signs}</AppText>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  box: {...Frame, alignItems: 'center', justifyContent: 'center', width: 90, height: 70},
  selected: {borderColor: Orange[600]},
});
