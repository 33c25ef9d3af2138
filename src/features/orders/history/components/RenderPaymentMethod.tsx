/*
 * Decides what stands below the status in an order's row. The checks run from the special to the
 * general: claimed orders first, then orders without captured revenue, which show nothing, and
 * last the payment method.
 */
import {StyleSheet} from 'react-native';

import {ORDER_STATUS, REVENUE_RECOGNITION_STATE} from '@/base/constants/orders';
import {t} from '@/i18n/i18n';
import {formatBaht} from '@/i18n/numbers';
import {isCancelled} from '@/shared/orders/orderEnd';
import {AppText} from '@/ui/AppText';
import {memo} from '@/ui/memo';
import {Gray} from '@/ui/tokens';

import type {ListedEntry} from '../listedEntry';

/**
 * The payment method of an order. If the platform has compensated the shop for the order, shows the earlier revenue
 * instead.
 */
export const RenderPaymentMethod = memo(function RenderPaymentMethod({item: {foodOrder: order}}: {item: ListedEntry}) {
  if (!order) return null;
  const status = order.orderStatus ?? '';
  // The earlier revenue of a cancelled order is shown as 0, whatever `revenueAmount` holds. A
  // claimed order that is neither cancelled nor finished goes on to the checks below.
  if (order.claimed && isCancelled(status)) return <EarlierRevenue amount={0} />;
  if (order.claimed && status === ORDER_STATUS.FINISH) return <EarlierRevenue amount={order.revenueAmount} />;
  if (order.revenueRecognitionState !== REVENUE_RECOGNITION_STATE.CAPTURED) return null;
  return <PaymentMethod method={order.payment?.method ?? ''} isEpayment={order.payment?.epayment ?? false} />;
});

const EarlierRevenue = ({amount}: {amount?: number | null}) => (
  <AppText color={Gray[500]} textAlign="right">
    {t('order_history.previously')} <AppText style={styles.struck}>{formatBaht(amount)}</AppText>
  </AppText>
);

/**
 * An e-payment hides the name of the method. A method without a translation appears under its raw
 * name, and an empty one isn't looked up.
 */
const PaymentMethod = memo(function PaymentMethod({method, isEpayment}: {method: string; isEpayment: boolean}) {
  return (
    <AppText color={Gray[700]} textAlign="right">
      {isEpayment ? t('order.e_payment') : method && t(`order.payment_method.${method}`, {defaultValue: method})}
    </AppText>
  );
});

const styles = StyleSheet.create({struck: {color: Gray[500], textDecorationLine: 'line-through'}});
