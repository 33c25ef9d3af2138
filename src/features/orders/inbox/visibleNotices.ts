import {fireAndForget} from '@/base/fireAndForget';
import {notifications} from '@/device/notifications';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import type {NotificationEntry} from '@/shared/alerts/state/notification';
import {isHiddenByTestMode} from '@/shared/orders/isHiddenByTestMode';
import {knownOrder} from '@/shared/orders/knownOrders';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {ALL_BRANCHES} from '@/store/state/branch';
import type {RootState} from '@/store/types';

// Removes the notices of new orders that staff see in the order list.

export const clearBadge = () => fireAndForget(notifications.setBadge(0));

/** Returns the tab with the order of a notice. If a table has ordered more, its order is in progress already. */
const getTabOfNotice = ({data: {orderId = 0, isAutoAccept} = {}}: NotificationEntry) =>
  isAutoAccept || knownOrder(orderId).addedItems ? 'IN_PROGRESS' : 'CREATED';

function isOrderShown(state: RootState, entry: NotificationEntry): boolean {
  const {branch, statusOrderList} = state;
  const businessId = entry.data?.restaurantId;
  if (statusOrderList.status !== getTabOfNotice(entry) || isHiddenByTestMode(state, entry.data?.orderId)) return false;
  if (branch.id === ALL_BRANCHES) return !businessSelectors.isOfOtherMode(state, businessId);
  return branch.id === businessId;
}

/**
 * True if staff at the order list may miss the order of this notice, for one of these reasons:
 * - The order belongs to another branch.
 * - The account is in test mode, and the list only has test orders.
 * - The order's tab isn't open, and isn't the one where staff expect new orders. For example, staff have to accept the
 *   orders of tables, and what tables add, even if the shop accepts all others automatically.
 */
export function mayStaffMissOrder(state: RootState, entry: NotificationEntry): boolean {
  const {branch, restaurant, statusOrderList} = state;
  const isOfOtherBranch = branch.id !== ALL_BRANCHES && branch.id !== entry.data?.restaurantId;
  if (isOfOtherBranch || isHiddenByTestMode(state, entry.data?.orderId)) return true;
  const hasAddition = knownOrder(entry.data?.orderId ?? 0).addedItems !== undefined;
  const usualTab = restaurant.value?.businessSetting?.autoAccept && !hasAddition ? 'IN_PROGRESS' : 'CREATED';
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
