/*
 * Draws an order's row as two blocks side by side: what identifies the order on the left, the
 * ready button and the time on the right. The whole `row` is spread into the button and the time,
 * which pick the props they need, while the frame gets just the three that opening the order
 * takes. The index travels as a ref, so a shift in the list doesn't change this component's props.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {memo} from '@/ui/memo';
import {Gray, Orange, Space} from '@/ui/tokens';

import {CustomerName} from './CustomerName';
import {OrderLabel} from './OrderLabel';
import {ReadyToPickupButton} from './ReadyToPickupButton';
import {RowFrame} from './RowFrame';
import {RowTimeStatus} from './RowTimeStatus';
import type {RowDesignProps} from './rowProps';
import {SmallStatus} from './SmallStatus';
import {useIsOrderUnread} from './useIsOrderUnread';

/** One of three designs for all rows. Also says when the rider has arrived. */
export const DriverArrivedRenderItem = memo(function DriverArrivedRenderItem(row: RowDesignProps) {
  const {item, indexRef, isChain, goToOrderDetail} = row;
  const isOrderUnread = useIsOrderUnread(item);
  // False outside a chain, and undefined if the business, branch or name is missing. The ternary
  // below then draws nothing, rather than "(undefined)".
  const branch = isChain && item.business?.branch?.primary;
  return (
    <RowFrame {...{item, indexRef, goToOrderDetail}} style={[styles.row, isOrderUnread && styles.unread]}>
      <View style={styles.order}>
        <OrderLabel item={item} />
        <CustomerName item={item} />
        {branch ? (
          <AppText color={Gray[550]} numberOfLines={2}>
            {`(${branch})`}
          </AppText>
        ) : null}
        <SmallStatus item={item} />
      </View>
      <View style={styles.action}>
        <ReadyToPickupButton {...row} />
        <RowTimeStatus {...row} />
      </View>
    </RowFrame>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    // In narrow rows, the buttons go below the order.
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: Space.S8,
    padding: Space.S16,
    borderBottomWidth: 0.5,
    borderBottomColor: Gray[100],
    backgroundColor: Gray.white,
  },
  unread: {backgroundColor: Orange[10]},
  order: {flexGrow: 1, flexShrink: 1, flexBasis: 144},
  action: {alignItems: 'flex-end', gap: Space.S24, flexShrink: 1, marginLeft: 'auto'},
});
