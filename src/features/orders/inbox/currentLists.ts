import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {notifications} from '@/device/notifications';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {eventOrders} from '@/features/orders/order/state/orders';
import {selectOrdersByStatus, selectTabListState} from '@/features/orders/order/useOrderList';
import type {TGenOrderState} from '@/services/graphql/enums';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import type {NotificationEntry} from '@/shared/alerts/state/notification';
import {knownOrder} from '@/shared/orders/knownOrders';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {ALL_BRANCHES} from '@/store/state/branch';
import type {RootState} from '@/store/types';

// Loads the lists of the current tab, and removes the notices of orders that staff see there. Functions that begin
// something return a function that ends it.

/** Returns the lists of the current tab. `businessId`: the business whose orders to load, or undefined for all. */
function getListsToLoad(state: RootState): [list: TGenOrderState, businessId?: number][] {
  const tabList = selectTabListState(state);
  if (!tabList) return [];
  const {branch, businessType} = state;
  const businessId = branch.id === ALL_BRANCHES ? undefined : branch.id;
  const lists: [TGenOrderState, number?][] = [[tabList, businessId]];
  if (tabList === 'CREATED') lists.push(['WAITING_PAYMENT']);
  if (tabList === 'DELIVER_TO_CUSTOMER' && businessType === BUSINESS_TYPE.CLOUD_KITCHEN) {
    // The last one is the tab's own list, which is requested twice.
    lists.push(['FINDING_DRIVER', businessId], ['DRIVER_MATCHED', businessId], ['DELIVER_TO_CUSTOMER', businessId]);
  }
  return lists;
}

async function waitForAll(loads: Promise<unknown>[]) {
  const results = await Promise.all(loads.map(load => execPromise(load)));
  const failed = results.find(([, failure]) => failure !== undefined);
  if (failed) throw failed[1];
}

/**
 * Loads the lists of the current tab. Fails if one of them fails.
 * `keepsLength`: loads as many orders as the lists have now, not only the first page.
 */
export function loadCurrentOrderLists(keepsLength = false): Promise<void> | undefined {
  const {dispatch, getState} = getStore();
  const lists = getListsToLoad(getState());
  if (lists.length === 0) return undefined;
  const loads = lists.map(([list, businessId]) => {
    const length = keepsLength ? selectOrdersByStatus(getState(), list)?.items.length : undefined;
    return dispatch(actionsOrder.getOrderList(list, businessId, length));
  });
  return waitForAll(loads);
}

/**
 * Marks the current tab's list as open, also while it is below an order's page: the app cuts closed lists of finished
 * orders to one page. An open list also shows that staff look at the orders of its branch.
 */
export function markListOpen() {
  const {dispatch, getState} = getStore();
  const status = selectTabListState(getState());
  if (!status) return undefined;
  dispatch(eventOrders.lookAt({status, isLookedAt: true}));
  return () => void dispatch(eventOrders.lookAt({status, isLookedAt: false}));
}

export const clearBadge = () => fireAndForget(notifications.setBadge(0));

/** Returns the tab with the order of a notice. If a table has ordered more, its order is in progress already. */
const getTabOfNotice = ({data: {orderId = 0, isAutoAccept} = {}}: NotificationEntry) =>
  isAutoAccept || knownOrder(orderId).addedItems ? 'IN_PROGRESS' : 'CREATED';

function isOrderShown(state: RootState, entry: NotificationEntry): boolean {
  const {branch, statusOrderList} = state;
  const businessId = entry.data?.restaurantId;
  if (statusOrderList.status !== getTabOfNotice(entry)) return false;
  if (branch.id === ALL_BRANCHES) return !businessSelectors.isOfOtherMode(state, businessId);
  return branch.id === businessId;
}

/**
 * True if staff at the order list may miss the order of this notice, for one of these reasons:
 * - The order belongs to another branch.
 * - The order's tab isn't open, and isn't the one where staff expect new orders. For example, staff have to accept the
 *   orders of tables, even if the shop accepts all others automatically.
 */
export function mayStaffMissOrder({branch, restaurant, statusOrderList}: RootState, entry: NotificationEntry): boolean {
  const isOfOtherBranch = branch.id !== ALL_BRANCHES && branch.id !== entry.data?.restaurantId;
  if (isOfOtherBranch) return true;
  const usualTab = restaurant.value?.businessSetting?.autoAccept ? 'IN_PROGRESS' : 'CREATED';
  const tab = getTabOfNotice(entry);
  return tab !== usualTab && tab !== statusOrderList.status;
}

/** Removes the notices of new orders that staff see in the list. */
export function clearVisibleOrderNotifications() {
  const {dispatch, getState} = getStore();
  const {status} = getState().statusOrderList;
  if (status !== 'CREATED' && status !== 'IN_PROGRESS') return;
  dispatch(actionsNotification.removeLocalNotifications(isOrderShown));
  clearBadge();
}

/**
 * Calls `reload` at regular intervals. Restart this when another list is shown, since that list has just been loaded.
 */
export function reloadRegularly(reload: () => void) {
  const timer = setInterval(reload, getRemoteConfigValue('timeToRefreshOrders'));
  return () => clearInterval(timer);
}
