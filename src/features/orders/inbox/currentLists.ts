import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {notifications} from '@/device/notifications';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {eventOrders} from '@/features/orders/order/state/orders';
import {selectOrdersByStatus, selectTabOrderState} from '@/features/orders/order/useOrderList';
import type {TGenOrderState} from '@/services/graphql/enums';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import type {NotificationEntry} from '@/shared/alerts/state/notification';
import {knownOrder} from '@/shared/orders/knownOrders';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {ALL_BRANCHES} from '@/store/state/branch';
import type {RootState} from '@/store/types';

// What the inbox does to the lists behind the current tab. Each function that begins something returns what ends it.

/** Each with the business that it is loaded for; without one it is for all. */
function getListsToLoad(state: RootState): [state: TGenOrderState, businessId?: number][] {
  const shown = selectTabOrderState(state);
  if (!shown) return [];
  const {branch, businessType} = state;
  const businessId = branch.id === ALL_BRANCHES ? undefined : branch.id;
  const lists: [TGenOrderState, number?][] = [[shown, businessId]];
  if (shown === 'CREATED') lists.push(['WAITING_PAYMENT']);
  if (shown === 'DELIVER_TO_CUSTOMER' && businessType === BUSINESS_TYPE.CLOUD_KITCHEN) {
    lists.push(['FINDING_DRIVER', businessId], ['DRIVER_MATCHED', businessId], ['DELIVER_TO_CUSTOMER', businessId]);
  }
  return lists;
}

async function waitForAll(loads: Promise<unknown>[]) {
  const results = await Promise.all(loads.map(load => execPromise(load)));
  const failed = results.find(([, failure]) => failure !== undefined);
  if (failed) throw failed[1];
}

/** Fails when one doesn't come. Nothing where the tab has none to load. */
export function loadCurrentOrderLists(keepsLength = false): Promise<void> | undefined {
  const {dispatch, getState} = getStore();
  const lists = getListsToLoad(getState());
  if (lists.length === 0) return undefined;
  const loads = lists.map(([state, businessId]) => {
    const length = keepsLength ? selectOrdersByStatus(getState(), state)?.items.length : undefined;
    return dispatch(actionsOrder.getOrderList(state, businessId, length));
  });
  return waitForAll(loads);
}

/** Also while one of its orders lies over it: staff come back to their place. */
export function lookAtList() {
  const {dispatch, getState} = getStore();
  const status = selectTabOrderState(getState());
  if (!status) return undefined;
  dispatch(eventOrders.lookAt({status, isLookedAt: true}));
  return () => void dispatch(eventOrders.lookAt({status, isLookedAt: false}));
}

export const clearBadge = () => fireAndForget(notifications.setBadge(0));

/** The tab that has the order of a notice. What a table adds stands where its order does. */
const getTabOf = ({data: {orderId = 0, isAutoAccept} = {}}: NotificationEntry) =>
  isAutoAccept || knownOrder(orderId).addedItems ? 'IN_PROGRESS' : 'CREATED';

function isInView(state: RootState, entry: NotificationEntry): boolean {
  const {branch, statusOrderList} = state;
  const businessId = entry.data?.restaurantId;
  if (statusOrderList.status !== getTabOf(entry)) return false;
  if (branch.id === ALL_BRANCHES) return !businessSelectors.isOfOtherMode(state, businessId);
  return branch.id === businessId;
}

/**
 * Whether staff who stand at the list wouldn't find an order of their shop: it is about another branch, or at another tab, and
 * the order isn't where the shop's others come in. A table's waits for staff, whoever accepts those.
 */
export function isOutOfSight({branch, restaurant, statusOrderList}: RootState, entry: NotificationEntry): boolean {
  const isOfOtherBranch = branch.id !== ALL_BRANCHES && branch.id !== entry.data?.restaurantId;
  if (isOfOtherBranch) return true;
  const usualTab = restaurant.value?.businessSetting?.autoAccept ? 'IN_PROGRESS' : 'CREATED';
  const tab = getTabOf(entry);
  return tab !== usualTab && tab !== statusOrderList.status;
}

/** Takes away the notices of the new orders that staff are looking at. */
export function clearVisibleOrderNotifications() {
  const {dispatch, getState} = getStore();
  const {status} = getState().statusOrderList;
  if (status !== 'CREATED' && status !== 'IN_PROGRESS') return;
  dispatch(actionsNotification.removeLocalNotifications(isInView));
  clearBadge();
}

/** Another list has the whole time before it. */
export function reloadRegularly(reload: () => void) {
  const timer = setInterval(reload, getRemoteConfigValue('timeToRefreshOrders'));
  return () => clearInterval(timer);
}
