import {StyleSheet, View} from 'react-native';

import {REVENUE_RECOGNITION_STATE} from '@/base/constants/orders';
import {t} from '@/i18n/i18n';
import {formatBaht} from '@/i18n/numbers';
import {isCancelled} from '@/shared/orders/orderEnd';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {memo} from '@/ui/memo';
import {Gray, Red, Space} from '@/ui/tokens';

import type {ListedEntry} from '../listedEntry';

/** The amount with which the platform has compensated the shop for an order. */
export const ClaimedAmount = ({amount}: {amount: number}) => (
  <View style={styles.claimed}>
    <Icon name="ClaimedSuccess" width={20} height={20} color={Gray[550]} />
    <AppText fontSize="S18">{formatBaht(amount)}</AppText>
  </View>
);

const CANCELLATIONS_WITH_LOST_REVENUE = ['CANCELED_TIMEOUT', 'CANCELED_VENDOR', 'CANCELED_OWNER', 'CANCELED_CUSTOMER'];

type Props = {
  item: ListedEntry;
  /** Shows the lost revenue of a cancelled order instead of the word "Canceled". */
  showCancelOrderPrice?: boolean;
};

/** The right end of a row: the order's revenue, the compensation for it, or the word "Canceled". */
export const RenderStateStatus = memo(function RenderStateStatus({
  item: {foodOrder: order},
  showCancelOrderPrice = false,
}: Props) {
  if (!order) return null;
  if (order.claimed) return <ClaimedAmount amount={order.claimedDetail?.amount ?? 0} />;
  const showsLostRevenue = showCancelOrderPrice && CANCELLATIONS_WITH_LOST_REVENUE.includes(order.orderStatus);
  if (showsLostRevenue || order.revenueRecognitionState === REVENUE_RECOGNITION_STATE.CAPTURED) {
    return <AppText fontSize="S16">{formatBaht(order.revenueAmount)}</AppText>;
  }
  if (!isCancelled(order.orderStatus ?? '')) return null;
  return (
    <AppText fontSize="S16" color={Red[600]}>
      {t('order_history.status_cancel')}
    </AppText>
  );
});

const styles = StyleSheet.create({claimed: {flexDirection: 'row', alignItems: 'center', gap: Space.S4}});
