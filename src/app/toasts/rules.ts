import {getCurrentRoute, getHomeScreenName} from '@/base/navigate';
import {mayStaffMissOrder} from '@/features/orders/inbox/visibleNotices';
import type {NotificationEntry} from '@/shared/alerts/state/notification';
import {useAppSelector} from '@/store/hooks';
import {useCurrentScreen, useRestaurantId} from '@/store/useRestaurant';
import {TAB_ROUTES} from '@/ui/tabRoutes';

// Decides which toasts show at the same time:
// - New orders of the managed shop have no toast on the home and its tabs, where staff see them anyway. But an order
//   that the open list of today's orders hides has one.
// - New and cancelled orders can take the room of other toasts, see `useNewOrderToastVisible` and
//   `useCanceledOrderToastVisible`. If one of them does, toasts with advice hide. If both do, the toast for closed
//   shops hides, too.

/** True on the home and its tabs. `useCurrentScreen` renders the component again at each change of the screen. */
function useIsOnTabOrHome(): boolean {
  useCurrentScreen();
  const route = getCurrentRoute();
  return route === getHomeScreenName() || TAB_ROUTES.some(tab => tab === route);
}

/** `hasOwn`: an entry belongs to the managed shop. `hasOther`: an entry belongs to another one. */
function splitByShop(entries: NotificationEntry[], restaurantId: number | undefined) {
  const ownCount = restaurantId ? entries.filter(({data}) => data?.restaurantId === restaurantId).length : 0;
  return {hasOwn: ownCount > 0, hasOther: entries.length > ownCount};
}

/** Returns whether new orders of the managed shop and of other shops have a toast, and whether there are any at all. */
export function useIncomingOrderToastVisible() {
  const {localNotification: newOrders, showLocalNotification: showsOtherShops} = useAppSelector(
    state => state.notification,
  );
  const restaurantId = useRestaurantId();
  const {hasOwn, hasOther} = splitByShop(newOrders, restaurantId);
  const isOnTabOrHome = useIsOnTabOrHome();
  const isMissingInOpenList = useAppSelector(
    state =>
      getCurrentRoute() === 'order' &&
      newOrders.some(entry => entry.data?.restaurantId === restaurantId && mayStaffMissOrder(state, entry)),
  );
  const doStaffSeeOwn = isOnTabOrHome && !isMissingInOpenList;
  return {
    orderInRestaurantVisible: hasOwn && !doStaffSeeOwn,
    orderOtherRestaurantVisible: hasOther && showsOtherShops,
    allOrderVisible: newOrders.length > 0,
  };
}

/**
 * True if other toasts have to make room for cancelled orders. On screens other than the home and its tabs, those of
 * the managed shop share the room with other toasts.
 */
export function useCanceledOrderToastVisible(): boolean {
  const {cancelNotification: cancelledOrders, showCancelNotification: showsOtherShops} = useAppSelector(
    state => state.notification,
  );
  const {hasOwn, hasOther} = splitByShop(cancelledOrders, useRestaurantId());
  const isOnTabOrHome = useIsOnTabOrHome();
  return (hasOther && showsOtherShops) || (hasOwn && isOnTabOrHome);
}

/** True if other toasts have to make room for new orders. */
function useNewOrderToastVisible(): boolean {
  const hasManagedShop = Boolean(useRestaurantId());
  const {
    orderInRestaurantVisible: hasOwnToast,
    orderOtherRestaurantVisible: hasOtherToast,
    allOrderVisible: hasNewOrder,
  } = useIncomingOrderToastVisible();
  return hasManagedShop ? hasOwnToast || hasOtherToast : hasNewOrder;
}

/** True if toasts with advice have room: neither new nor cancelled orders take the room. */
export function useLowPriorityToastVisible(): boolean {
  const hasNewOrder = useNewOrderToastVisible();
  const hasCanceledOrder = useCanceledOrderToastVisible();
  return !hasNewOrder && !hasCanceledOrder;
}

/** True if the toast for closed shops has room: beside new orders or cancelled orders, but not beside both. */
export function useMediumPriorityToastVisible(): boolean {
  const hasNewOrder = useNewOrderToastVisible();
  const hasCanceledOrder = useCanceledOrderToastVisible();
  return !(hasNewOrder && hasCanceledOrder);
}
