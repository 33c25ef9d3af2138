import {useAppSelector} from './hooks';
import type {RootState} from './types';

type State = Pick<RootState, 'notification' | 'orders' | 'restaurant'>;

/** True if a new order waits for staff. `undefined` until the orders are counted. */
export function selectHasNewOrder({notification, orders: {created}, restaurant}: State): boolean | undefined {
  if (notification.localNotification.length > 0 || created.items.length > 0) return true;
  // Without a managed shop, the orders are never counted.
  if (restaurant.value === undefined) return false;
  // The count of the managed shop. -1 until it is loaded.
  return created.count < 0 ? undefined : created.count > 0;
}

/**
 * True if a new order waits for staff, or the orders aren't counted yet. Then don't show tutorials, popups or
 * advertisements: they would cover the order.
 */
export const selectMightHaveNewOrder = (state: State) => selectHasNewOrder(state) !== false;

export const useMightHaveNewOrder = () => useAppSelector(selectMightHaveNewOrder);
