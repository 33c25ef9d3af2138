import {getCurrentRoute, getHomeScreenName} from '@/base/navigate';
import {isOutOfSight} from '@/features/orders/inbox/currentLists';
import type {NotificationEntry} from '@/shared/alerts/state/notification';
import {useAppSelector} from '@/store/hooks';
import {useCurrentScreen, useRestaurantId} from '@/store/useRestaurant';
import {TAB_ROUTES} from '@/ui/tabRoutes';

// Which toasts give way to which. The business being managed has its orders before its eyes on the tab and home screens,
// unless the order list hides one of them.

/** The route in front, and a new drawing whenever it changes. */
function useIsOnTabOrHome(): boolean {
  useCurrentScreen();
  const route = getCurrentRoute();
  return route === getHomeScreenName() || TAB_ROUTES.some(tab => tab === route);
}

function splitByShop(entries: NotificationEntry[], restaurantId: number | undefined) {
  const own = restaurantId ? entries.filter(({data}) => data?.restaurantId === restaurantId).length : 0;
  return {hasOwn: own > 0, hasOther: entries.length > own};
}

/** The two sorts of new orders that the toast tells apart. */
export function useIncomingOrderToastVisible() {
  const {localNotification, showLocalNotification} = useAppSelector(state => state.notification);
  const restaurantId = useRestaurantId();
  const {hasOwn, hasOther} = splitByShop(localNotification, restaurantId);
  const isOnTabOrHome = useIsOnTabOrHome();
  const isHiddenInList = useAppSelector(
    state =>
      getCurrentRoute() === 'order' &&
      localNotification.some(entry => entry.data?.restaurantId === restaurantId && isOutOfSight(state, entry)),
  );
  return {
    orderInRestaurantVisible: hasOwn && (!isOnTabOrHome || isHiddenInList),
    orderOtherRestaurantVisible: hasOther && showLocalNotification,
    allOrderVisible: localNotification.length > 0,
  };
}

/** Only for what gives way to it: the cancel toast itself shows by a condition of its own. */
export function useCanceledOrderToastVisible(): boolean {
  const {cancelNotification, showCancelNotification} = useAppSelector(state => state.notification);
  const {hasOwn, hasOther} = splitByShop(cancelNotification, useRestaurantId());
  const isOnTabOrHome = useIsOnTabOrHome();
  return (hasOther && showCancelNotification) || (hasOwn && isOnTabOrHome);
}

function useNewOrderToastVisible(): boolean {
  const hasRestaurant = Boolean(useRestaurantId());
  const {orderInRestaurantVisible, orderOtherRestaurantVisible, allOrderVisible} = useIncomingOrderToastVisible();
  return hasRestaurant ? orderInRestaurantVisible || orderOtherRestaurantVisible : allOrderVisible;
}

/** Advice gives way to any order. */
export function useLowPriorityToastVisible(): boolean {
  const hasNewOrder = useNewOrderToastVisible();
  const hasCanceledOrder = useCanceledOrderToastVisible();
  return !hasNewOrder && !hasCanceledOrder;
}

/** Gives way only where both sorts of orders leave no room. */
export function useMediumPriorityToastVisible(): boolean {
  const hasNewOrder = useNewOrderToastVisible();
  const hasCanceledOrder = useCanceledOrderToastVisible();
  return !(hasNewOrder && hasCanceledOrder);
}
