import {StyleSheet, View} from 'react-native';

import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {Countdown} from '@/features/orders/order/components/Countdown';
import {t} from '@/i18n/i18n';
import {isCancelled} from '@/shared/orders/orderEnd';
import {AppText} from '@/ui/AppText';
import {memo} from '@/ui/memo';
import {Gray, Orange, Red, Space} from '@/ui/tokens';
import {useIsWide} from '@/ui/useIsWide';
import {CountUpTimer} from './CountUpTimer';

type Props = {
  customerType: string;
  status: string;
  /** The time by which staff have to accept the order. */
  time?: number;
  /** For an order that several restaurants cook: the server's `pendingOrders` and `totalOrders`, shown as "(1/3)". */
  pending?: number | null;
  totalPending?: number | null;
  testMode: boolean;
  acceptedTime?: number | null;
  readyToPickupTime?: number | null;
  revenueRecognitionTime?: number | null;
};

/**
 * How much time is left to accept a new order, or how long the kitchen has been cooking. Also says if an order is
 * cancelled: the search finds such orders.
 */
export const TimeStatus = memo(function TimeStatus({
  customerType,
  status,
  time: acceptBefore,
  pending,
  totalPending,
  testMode,
  acceptedTime,
  readyToPickupTime,
  revenueRecognitionTime,
}: Props) {
  const fontSize = useIsWide() ? 'S20' : 'S16';
  const pendingText = `(${pending ?? 0}/${totalPending ?? 0})`;

  if (isCancelled(status)) {
    return (
      <AppText fontSize={fontSize} color={Red[600]}>
        {t('order_history.status_cancel')}
      </AppText>
    );
  }
  if (status === ORDER_STATUS.PENDING_ACCEPT) {
    return (
      <AppText fontSize={fontSize} color={Gray[500]}>
        {`${t('order.accept_order')} ${pendingText}`}
      </AppText>
    );
  }
  const isAtTable = customerType === CUSTOMER_TYPE.DINE_IN;
  if (status === ORDER_STATUS.CREATED) {
    if (isAtTable) return null;
    const showsPending = Number(totalPending) > 0 && !testMode;
    return (
      <View style={styles.countdown}>
        {acceptBefore !== undefined && (
          <Countdown
            to={acceptBefore}
            locale="order.accept_by_short"
            color={Orange[600]}
            fontSize={fontSize}
            fontWeight="Medium"
          />
        )}
        {showsPending && (
          <AppText fontSize={fontSize} color={Orange[600]}>
            {pendingText}
          </AppText>
        )}
      </View>
    );
  }

  if (isAtTable && status === ORDER_STATUS.PENDING_ADD) {
    return (
      <AppText fontSize={fontSize} fontWeight="Medium" color={Orange[600]}>
        {t('order.new_order')}
      </AppText>
    );
  }
  // An order may end without having been marked as ready.
  const cookedTime = readyToPickupTime || revenueRecognitionTime;
  return <CountUpTimer acceptedTime={acceptedTime} readyToPickupTime={cookedTime} />;
});

const styles = StyleSheet.create({
  // In narrow rows, the count goes below the countdown.
  countdown: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    columnGap: Space.S4,
    flexShrink: 1,
  },
});
