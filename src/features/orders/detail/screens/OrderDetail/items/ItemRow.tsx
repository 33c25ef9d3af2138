import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {formatQuantity} from '@/features/orders/order/orderAmounts';
import {formatAmount} from '@/i18n/numbers';
import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';

type Item = {name: string; quantity: number; totalPrice: number; originalPrice?: number | null};

type Props = {
  item: Item;
  /** Before the quantity. */
  start?: ReactNode;
  /** Under the name. */
  children?: ReactNode;
};

/** A dish with its quantity and price. If there is a discount, the full price is struck out. */
export function ItemRow({item, start, children}: Props) {
  const fullPrice = (item.originalPrice ?? 0) * item.quantity;
  // Allow for rounding: 3 × 16.1 is a little more than 48.3 in floating point.
  const isReduced = fullPrice - item.totalPrice > 0.001;
  return (
    <View style={itemRowStyles.row}>
      {start}
      <AppText fontWeight="Bold" fontSize="S16" style={itemRowStyles.quantity}>
        {formatQuantity(item.quantity)}
        <AppText fontSize="S16" color={Gray[500]}>
          x
        </AppText>
      </AppText>
      <View style={itemRowStyles.name}>
        <AppText fontWeight="Medium" fontSize="S16">
          {item.name}
        </AppText>
        {children}
      </View>
      <View style={itemRowStyles.price}>
        <AppText fontSize="S16" textAlign="right">
          {formatAmount(item.totalPrice)}
        </AppText>
        {isReduced && (
          <AppText color={Gray[500]} textAlign="right" style={itemRowStyles.struck}>
            {formatAmount(fullPrice)}
          </AppText>
        )}
      </View>
    </View>
  );
}

/** `OrderAdditionalList` uses these, too, so that its rows have the same columns. */
export const itemRowStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: Space.S8,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S12,
    borderBottomWidth: 1,
    borderBottomColor: Gray[50],
  },
  // Wide enough for "10x", so that names stand in one column.
  quantity: {minWidth: 32},
  name: {flex: 1, minWidth: 0},
  price: {minWidth: '18%'},
  struck: {textDecorationLine: 'line-through'},
});
