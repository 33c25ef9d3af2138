/*
 * Shows the customer's name and number beside a button that starts the call. A press doesn't call
 * directly: it hands `call` to the parent's `takeStep`, which first compares the order with its
 * state when the page opened. Only if that check lets the step through are the press tracked and
 * `callCustomer` started.
 */
import {StyleSheet, View} from 'react-native';

import {callCustomer} from '@/features/orders/order/customerCall';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {AppIcon} from '@/ui/AppIcon';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Green, Radius, Space} from '@/ui/tokens';

import {getReasonCategory, trackConfirmPagePress, trackInProgressCancel} from '../../cancelTracking';

type Props = {
  order: OrderDetail;
  reason: string;
  /** Runs the step. If others have accepted the order meanwhile, or its food is ready, tells staff so instead. */
  takeStep: (step: () => void) => void;
};

/** The customer whom staff call before they cancel the order. */
export function CustomerCard({order, reason, takeStep}: Props) {
  // An order may come without a customer. The empty object then keeps this line from throwing, and
  // both texts stay blank.
  const {name, phoneNumber} = order.customer ?? {};
  const call = () => {
    // Tracked as soon as the step runs, whereas the event in `onCall` is left to `callCustomer` to
    // trigger, so the two events needn't come in equal numbers.
    trackInProgressCancel(order, 'callCustomer', reason);
    callCustomer({
      url: `tel:${phoneNumber ?? ''}`,
      onCall: () => trackConfirmPagePress('callToCustomerButton', reason),
      cancelReason: getReasonCategory(reason),
    });
  };
  return (
    <View style={styles.card}>
      <View style={styles.texts}>
        <AppText fontSize="S16">{name}</AppText>
        <AppText fontSize="S20" fontWeight="Medium">
          {phoneNumber}
        </AppText>
      </View>
      <AppIcon
        accessibilityLabel={t('call_confirm.ok')}
        icon={<Icon name="CallCircle" width={40} height={40} color={Green[600]} />}
        onPress={() => takeStep(call)}
        testID="orderCancelConfirm_call"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    padding: Space.S16,
    borderRadius: Radius.R8,
    backgroundColor: Gray.white,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.15)',
  },
  texts: {flex: 1},
});
