import {getFirstKnownTime} from '@/shared/orders/knownOrders';
import type {RootState} from '@/store/types';

/** How many seconds staff have to accept a new order. */
export const selectAcceptSeconds = ({config}: RootState) => config.value?.omxConfig?.orderAcceptDurationSecond || 315;

type Placed = {id: number; orderPlacedTime?: number | null};

/**
 * Returns until when staff have to accept the order, in milliseconds since the epoch. If this device's clock is slow,
 * the order seems to be placed in the future. The seconds then count from when this device has learned of the order.
 */
export const getAcceptDeadline = ({id, orderPlacedTime}: Placed, seconds: number) =>
  orderPlacedTime ? Math.min(orderPlacedTime, getFirstKnownTime(id) ?? Date.now()) + seconds * 1000 : undefined;
