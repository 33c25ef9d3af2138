/*
 * Chooses a bar from the open order's status and draws it with a colour, an icon and a text. The
 * checks run from top to bottom and the first match returns, so an order gets one bar at most. The
 * customer's type affects just the text of a finished order, and a feature flag just the bar for
 * pick-up.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {useReviseOrderDetailEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {isCancelled} from '@/shared/orders/orderEnd';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Blue, Gray, Green, Red, Space} from '@/ui/tokens';
import {useOpenOrder} from '../../../useOpenOrder';

/**
 * The icon and text are white in each case, so a new colour has to be dark enough to read them on.
 */
const Bar = ({color, icon, children}: {color: string; icon: string; children: ReactNode}) => (
  <View style={[styles.bar, {backgroundColor: color}]} testID="orderDetail_status">
    <Icon name={icon} color={Gray.white} />
    <AppText fontWeight="Medium" fontSize="S16" color={Gray.white}>
      {children}
    </AppText>
  </View>
);

/** A coloured bar for orders that are finished, cancelled or ready to pick up. */
export function HeaderStatus() {
  const {orderStatus, customerType} = useOpenOrder();
  const isNewDesign = useReviseOrderDetailEnabled();

  if (orderStatus === ORDER_STATUS.FINISH) {
    // Defined by exclusion: any type other than pick-up and dine-in, even a missing one, gets the
    // text for delivered orders.
    const isDelivered = customerType !== CUSTOMER_TYPE.PICKUP && customerType !== CUSTOMER_TYPE.DINE_IN;
    return (
      <Bar color={Green[500]} icon="CheckCircleOutline">
        {t(isDelivered ? 'order.order_delivered' : 'order.order_finish')}
      </Bar>
    );
  }
  if (isCancelled(orderStatus)) {
    return (
      <Bar color={Red[600]} icon="CloseCircleOutlined">
        {t('order.order_canceled')}
      </Bar>
    );
  }
  // With the flag off, an order that is ready to pick up falls through to the null below and has
  // no bar.
  if (orderStatus === ORDER_STATUS.READY_TO_PICK_UP && isNewDesign) {
    return (
      <Bar color={Blue[600]} icon="FoodServing">
        {t('order.order_ready_to_pick_up')}
      </Bar>
    );
  }
  // Orders still in progress end here, for example those in the status DELIVERING.
  return null;
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S8,
    paddingVertical: Space.S8,
    paddingHorizontal: Space.S16,
  },
});
