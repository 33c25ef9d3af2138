import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {useIsNoRushBadgeEnabled} from '@/config/flags';
import {isCooking} from '@/shared/orders/orderEnd';
import type {ListedOrder} from '@/store/listedOrder';

type Order = Pick<ListedOrder, 'orderStatus' | 'customerType' | 'driverArrivedTime' | 'deliveryMode'>;

/** The food is ready, and its rider isn't there yet. */
export const useShouldShowWaitingForDriverBadge = ({orderStatus, customerType, driverArrivedTime}: Order): boolean =>
  useIsNoRushBadgeEnabled() &&
  orderStatus === ORDER_STATUS.READY_TO_PICK_UP &&
  customerType === CUSTOMER_TYPE.DELIVERY &&
  !driverArrivedTime;

/** The food is ready and waits for its rider, and the customer has chosen the slow, cheap delivery. */
export const useShouldShowNoRushBadge = (order: Order): boolean =>
  useShouldShowWaitingForDriverBadge(order) && order.deliveryMode === 'NO_RUSH';

/**
 * True if a row of the order list says how long the order has been cooking, or that its table has ordered more. While
 * the badges above are switched off, this is true for all orders.
 */
export const useShouldShowTimeStatus = ({orderStatus}: Pick<Order, 'orderStatus'>): boolean =>
  !useIsNoRushBadgeEnabled() || isCooking(orderStatus) || orderStatus === ORDER_STATUS.PENDING_ADD;
