/*
 * Draws one line with a checkbox and keeps no state of its own. Whether `price` is undefined
 * decides the look: a choice is indented and gets a dash, anything else gets a top border and its
 * price.
 */
import {StyleSheet, View} from 'react-native';

import {formatBaht} from '@/i18n/numbers';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {Gray, Space} from '@/ui/tokens';

/**
 * A price of 0 still counts as a price, so a free dish keeps the look of a dish.
 */
type Props = {
  name: string;
  /** Undefined for a choice of a dish or promotion. */
  price?: number;
  isActive: boolean;
  /**
   * Has to update `isActive` from outside, or the tick won't change.
   */
  onPress: () => void;
  testID?: string;
};

/** A dish, promotion or choice with a checkbox. */
export const Row = ({name, price, isActive, onPress, testID}: Props) => (
  <View style={[styles.row, price === undefined ? styles.choice : styles.item]}>
    <CheckBox
      active={isActive}
      onActive={onPress}
      text={price === undefined ? `- ${name}` : name}
      textStyle={styles.name}
      style={styles.box}
      testID={testID}
    />
    {price !== undefined && <AppText fontSize="S16">{formatBaht(price)}</AppText>}
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, minHeight: 48},
  item: {borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: Gray[150]},
  choice: {paddingLeft: Space.S24},
  box: {flex: 1, minHeight: 48},
  name: {fontSize: 16},
});
