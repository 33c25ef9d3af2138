import {useAppSelector} from './hooks';
import type {RootState} from './types';

type State = Pick<RootState, 'notification' | 'orders' | 'restaurant'>;

/** True if a new order waits for staff. `undefined` until the new orders are counted. */
export function selectHasNewOrder({notification, orders: {created}, restaurant}: State): boolean | undefined {
  if (notification.localNotification.length > 0 || created.items.length > 0) return true;
  if (restaurant.value === undefined) return false;
  // The server's count of new orders in the managed shop. -1 until the first response.
  return created.count < 0 ? undefined : created.count > 0;
}

/**
 * True if a new order waits for staff, or if the new orders aren't counted yet. Don't show a tutorial, a popup or an
 * advertisement then: it would cover the order.
 */
export const selectMightHaveNewOrder = (state: State) => selectHasNewOrder(state) !== false;

export const useMightHaveNewOrder = () => useAppSelector(selectMightHaveNewOrder);
