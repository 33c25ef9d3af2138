import {useAppSelector} from './hooks';
import type {RootState} from './types';

type State = Pick<RootState, 'notification' | 'orders' | 'restaurant'>;

/**
 * Whether a new order waits for staff, or nobody knows yet whether one does. Until none does, the app explains nothing,
 * and the platform invites to nothing: no tour, no popup, no card lies between staff and the order.
 */
export function selectNewOrderWaits({notification, orders: {created}, restaurant}: State): boolean {
  if (notification.localNotification.length > 0 || created.items.length > 0) return true;
  // Counted for the business being managed, -1 until then.
  return restaurant.value !== undefined && created.count !== 0;
}

export const useNewOrderWaits = () => useAppSelector(selectNewOrderWaits);
