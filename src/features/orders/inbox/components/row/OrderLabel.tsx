/*
 * Shows the icon of the customer type and beside it the table's name, or the number with a prefix,
 * such as "#4821". The number stays on one line, and a smaller font makes room for a long one.
 */
import {StyleSheet, View} from 'react-native';
import {CustomerType} from '@/features/orders/order/components/CustomerType';
import type {ListedOrder} from '@/store/listedOrder';
import {AppText} from '@/ui/AppText';
import {Space} from '@/ui/tokens';
import {useIsWide} from '@/ui/useIsWide';
import {getTableOrNumber} from './orderTexts';

/** The order's number, after the icon of its customer type. */
export const OrderLabel = ({item}: {item: ListedOrder}) => (
  <View style={styles.label}>
    <CustomerType type={item.customerType} />
    <AppText
      fontSize={useIsWide() ? 'S32' : 'S24'}
      fontWeight="Bold"
      numberOfLines={1}
      adjustsFontSizeToFit
      style={styles.number}
      testID={`thumbnailOrderId_${item.orderId}`}
    >
      {getTableOrNumber(item, '#')}
    </AppText>
  </View>
);

/**
 * Both styles need `flexShrink`, since views and texts don't shrink by default in React Native.
 */
const styles = StyleSheet.create({
  label: {flexDirection: 'row', alignItems: 'center', gap: Space.S4, flexShrink: 1},
  number: {flexShrink: 1},
});
