import {useAppSelector} from './hooks';
import type {RootState} from './types';

type State = Pick<RootState, 'notification' | 'orders' | 'restaurant'>;

/** Whether a new order waits for staff. Nothing until they are counted. */
export function selectHasNewOrder({notification, orders: {created}, restaurant}: State): boolean | undefined {
  if (notification.localNotification.length > 0 || created.items.length > 0) return true;
  if (restaurant.value === undefined) return false;
  // Counted for the business being managed, -1 until then.
  return created.count < 0 ? undefined : created.count > 0;
}

/**
 * Whether a new order waits for staff, or nobody knows yet whether one does. Until none does, the app explains nothing,
 * and the platform invites to nothing: no tour, no popup, no card lies between staff and the order.
 */
export const selectMightHaveNewOrder = (state: State) => selectHasNewOrder(state) !== false;

export const useMightHaveNewOrder = () => useAppSelector(selectMightHaveNewOrder);
