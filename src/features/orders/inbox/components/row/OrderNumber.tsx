/*
 * Draws the block at the start of a row: the order's number or its table on top, the customer type
 * in words below. The block has a fixed width, 100 or 136 in the wide layout, so the columns after
 * it line up from row to row, and a long text gets a smaller font instead of more room.
 */
import {StyleSheet, View} from 'react-native';
import {LabelledCustomerType} from '@/features/orders/order/components/CustomerType';
import type {ListedOrder} from '@/store/listedOrder';
import {AppText} from '@/ui/AppText';
import {memo} from '@/ui/memo';
import {Gray, Radius, Space} from '@/ui/tokens';
import {useIsWide} from '@/ui/useIsWide';
import {getTableOrNumber, isAtTable} from './orderTexts';

/** The order's number, large enough to be read from the stove. */
export const OrderNumber = memo(function OrderNumber({item}: {item: ListedOrder}) {
  const isWide = useIsWide();
  // Decides on both the line height and the prefix: "T7" for a table, "ID4821" otherwise.
  const showsTable = isAtTable(item);
  // Numbers need less height than the names of tables, whose Thai marks would be cut off.
  const line = !showsTable && (isWide ? styles.wideLine : styles.line);
  return (
    <View style={[styles.block, isWide && styles.wide]}>
      <AppText
        fontWeight="Bold"
        fontSize={isWide ? 'S40' : 'S28'}
        textAlign="center"
        numberOfLines={1}
        adjustsFontSizeToFit
        style={line}
        testID={`thumbnailOrderId_${item.orderId}`}
      >
        <AppText fontWeight="Medium" color={Gray[550]} style={line}>
          {showsTable ? '' : 'ID'}
        </AppText>
        {getTableOrNumber(item)}
      </AppText>
      <LabelledCustomerType type={item.customerType} />
    </View>
  );
});

const styles = StyleSheet.create({
  block: {
    width: 100,
    paddingHorizontal: Space.S4,
    paddingVertical: Space.S8,
    borderRadius: Radius.R8,
    backgroundColor: Gray[25],
  },
  wide: {width: 136},
  line: {lineHeight: 36},
  wideLine: {lineHeight: 48},
});
