/*
 * Lays out an order's row in columns: the block with the number, the customer with price and
 * warnings, and the ready button above the time. The frame gets just the props that open the
 * order, while the button and the time get the whole row. Unlike `SmallStatus`, which picks a
 * single fact, the warnings here are independent: an unpaid self-delivery order with an unpaid
 * edit shows both.
 */
import {StyleSheet, View} from 'react-native';

import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {memo} from '@/ui/memo';
import {Gray, Orange, Red, Space} from '@/ui/tokens';

import {LargeCustomerName} from './CustomerName';
import {OrderNumber} from './OrderNumber';
import {OrderPrice} from './OrderPrice';
import {isEditUnpaid} from './orderTexts';
import {ReadyToPickupButton} from './ReadyToPickupButton';
import {RowFrame} from './RowFrame';
import {RowTimeStatus} from './RowTimeStatus';
import type {RowDesignProps} from './rowProps';
import {useIsOrderUnread} from './useIsOrderUnread';

const Warning = ({text}: {text: string}) => (
  <AppText fontWeight="Medium" color={Red[600]}>
    {text}
  </AppText>
);

/** One of three designs for all rows: the number, the customer, and the ready button with the time are columns. */
export const ReadyToPickupRenderItem = memo(function ReadyToPickupRenderItem(row: RowDesignProps) {
  const {item, indexRef, isChain, goToOrderDetail} = row;
  const isOrderUnread = useIsOrderUnread(item);
  // False outside a chain and undefined without a name, in which case the ternary below draws no
  // brackets either.
  const branch = isChain && item.business?.branch?.primary;
  // Later styles win, so `unread` has to follow `row` to replace its white background.
  return (
    <RowFrame {...{item, indexRef, goToOrderDetail}} style={[styles.row, isOrderUnread && styles.unread]}>
      <OrderNumber item={item} />
      <View style={styles.columns}>
        <View style={styles.customer}>
          <LargeCustomerName item={item} />
          <OrderPrice item={item} />
          {isEditUnpaid(item) && <Warning text={t('order.orderListItem.waitForConfirm')} />}
          {item.customerType === CUSTOMER_TYPE.SELF_DELIVERY && !item.paid && (
            <Warning text={t('order.await_payment')} />
          )}
          {branch ? (
            <AppText color={Gray[550]} numberOfLines={2}>
              {`(${branch})`}
            </AppText>
          ) : null}
        </View>
        <View style={styles.action}>
          <ReadyToPickupButton {...row} />
          <RowTimeStatus {...row} />
        </View>
      </View>
    </RowFrame>
  );
});

/**
 * The wrapping happens inside `columns` and not in the row itself, so the number stays at the left
 * when the button moves down. `marginLeft: 'auto'` keeps the button at the right edge, on a line
 * of its own too.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    minHeight: 96,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Gray[100],
    backgroundColor: Gray.white,
  },
  unread: {backgroundColor: Orange[10]},
  // In narrow rows, the button goes below the customer.
  columns: {flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Space.S8},
  customer: {flexGrow: 1, flexShrink: 1, flexBasis: 88},
  action: {alignItems: 'flex-end', gap: Space.S4, flexShrink: 1, marginLeft: 'auto'},
});
