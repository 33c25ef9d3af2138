import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {useOrderDetail} from '@/shared/orders/useOrderDetail';
import {useAppSelector} from '@/store/hooks';
import {Orange} from '@/ui/tokens';
import {getAcceptDeadline} from '../acceptSeconds';
import {Countdown} from './Countdown';

/** If the server's configuration has no value. The order lists count 315 seconds then. */
const DEFAULT_SECONDS = 300;

/** Shows how much time staff still have to accept the open order. */
export function AcceptOrderTimer() {
  const order = useOrderDetail();
  const seconds = useAppSelector(state => state.config.value?.omxConfig?.orderAcceptDurationSecond) || DEFAULT_SECONDS;
  if (order?.orderStatus !== ORDER_STATUS.CREATED || order.customerType === CUSTOMER_TYPE.DINE_IN) return null;
  const deadline = getAcceptDeadline(order, seconds);
  return (
    deadline !== undefined && (
      <Countdown to={deadline} locale="order.accept_by_pls" color={Orange[600]} fontSize="S16" />
    )
  );
}
