/*
 * Counts down to the moment when a new order's time for acceptance runs out. Renders nothing for
 * dine-in orders or once the status has moved on.
 */
import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {Countdown} from '@/features/orders/order/components/Countdown';
import {useAppSelector} from '@/store/hooks';
import {Orange} from '@/ui/tokens';
import {useOpenOrder} from '../../../openOrder';

const DEFAULT_SECONDS = 300;

/** How long a new order still waits to be accepted. */
export function AcceptOrderTimer() {
  const {orderStatus, customerType, orderPlacedTime} = useOpenOrder();
  const seconds = useAppSelector(state => state.config.value?.omxConfig?.orderAcceptDurationSecond) || DEFAULT_SECONDS;
  if (orderStatus !== ORDER_STATUS.CREATED || customerType === CUSTOMER_TYPE.DINE_IN) return null;
  // In milliseconds: an order placed at 1,000,000 with 300 seconds gives 1,300,000.
  const to = (orderPlacedTime ?? 0) + seconds * 1000;
  return <Countdown to={to} locale="order.accept_by_pls" color={Orange[600]} fontSize="S16" />;
}
