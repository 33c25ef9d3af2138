import {heardAt} from '@/shared/orders/knownOrders';
import type {RootState} from '@/store/types';

/** How long a new order waits for staff. */
export const selectAcceptSeconds = ({config}: RootState) => config.value?.omxConfig?.orderAcceptDurationSecond || 315;

type Placed = {id: number; orderPlacedTime?: number | null};

/** Until when staff have to accept it. No order is newer than its event: the clock of a terminal may be minutes slow. */
export const getAcceptDeadline = ({id, orderPlacedTime}: Placed, seconds: number) =>
  orderPlacedTime ? Math.min(orderPlacedTime, heardAt(id) ?? Date.now()) + seconds * 1000 : undefined;
