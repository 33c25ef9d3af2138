import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {runWithUnsavedCheck} from '@/base/unsavedCheck';
import {userLog} from '@/base/userLog';
import {screenReader} from '@/device/screenReader';
import {t} from '@/i18n/i18n';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {hasOtherTerminal} from '@/shared/orders/acceptedOrders';
import {isHiddenByTestMode} from '@/shared/orders/isHiddenByTestMode';
import {knownOrder, type OrderIds} from '@/shared/orders/knownOrders';
import {hasPrinter, PrinterFactory} from '@/shared/printing/printers/PrinterFactory';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {mustStaffAccept, type NewOrder} from './mustStaffAccept';
import {ownTestOrderIds} from './ownTestOrderIds';
import {areListsOpen, branchIncludes, shouldPrintServerAccepted} from './terminalPlace';
import {openTodaysOrders} from './todaysOrders';

// The notice of a new order, and what a press on it opens.

function addNotice(order: NewOrder) {
  const {businessId, orderId, text = ''} = order;
  const {dispatch} = getStore();
  dispatch(actionsNotification.setShowNotification(true));
  dispatch(
    actionsNotification.addLocalNotification({
      text,
      data: {restaurantId: businessId, orderId, isAutoAccept: !mustStaffAccept(order)},
      onPress: () => openOrder({businessId, orderId}),
    }),
  );
}

async function addNoticeUnlessOtherTerminal(order: NewOrder) {
  if (!(await hasOtherTerminal(order.businessId)) && !knownOrder(order.orderId).isOver) addNotice(order);
}

/**
 * True if staff have to accept an order, or what its table has added, but don't find the order in the list. The terminal
 * would ring above a list without new orders. This happens in three cases:
 * - In test mode, the lists leave out the orders of customers.
 * - The order belongs to the managed shop, but the open list shows another branch.
 * - The table has added something, but another tab than "In progress" is open.
 */
function isMissingInOpenList(order: NewOrder): boolean {
  const {orderId, businessId} = order;
  const state = getStore().getState();
  const hasAddition = knownOrder(orderId).addedItems !== undefined;
  if (!hasAddition && !mustStaffAccept(order)) return false;
  if (isHiddenByTestMode(state, orderId) && !ownTestOrderIds.has(orderId)) return true;
  if (!areListsOpen()) return false;
  if (!branchIncludes(state.branch.id, businessId)) return state.restaurant.value?.id === businessId;
  return hasAddition && state.statusOrderList.status !== 'IN_PROGRESS';
}

/**
 * Shows the notice of a new order. On a terminal with a built-in printer, the ticket tells staff of most orders. So the
 * terminal only shows the notice if `isMissingInOpenList` returns true. If the shop has no other terminal, it also shows
 * the notice of these orders:
 * - The server has accepted the order, and this terminal doesn't print it.
 * - The order isn't in the lists, since its shop belongs to the other mode of the app.
 */
export function showOrderNotice(order: NewOrder) {
  const {businessId, acceptedBy} = order;
  screenReader.say(t('notification.order.incoming.title', {count: 1}));
  if (!PrinterFactory.hasPrinter() || isMissingInOpenList(order)) {
    addNotice(order);
    return;
  }
  const isLeftToKitchen = acceptedBy === 'server' && !shouldPrintServerAccepted(businessId);
  const isMissingInLists = businessSelectors.isOfOtherMode(getStore().getState(), businessId);
  if (isLeftToKitchen || isMissingInLists) fireAndForget(addNoticeUnlessOtherTerminal(order));
}

type PressedOrder = OrderIds & {
  /** True if the notification says that the order is accepted. The device may not know that yet. */
  isAccepted?: boolean;
};

/** Returns whose orders the list shows: see `OrderListParams`. */
function getResetBranch(businessId: number): boolean | undefined {
  const isManaged = getStore().getState().restaurant.value?.id === businessId;
  if (isManaged) return false;
  // A terminal prints the tickets of the branch in its list, so a notice must not change that branch.
  return hasPrinter() ? undefined : true;
}

/** Opens an order after a press on its notice or notification. The order list opens below it, for the way back. */
export function openOrder({businessId, orderId, isAccepted = false}: PressedOrder) {
  userLog.record('OMX TOAST', `press order toast ORDER ID=${orderId}`);
  const isKnownAccepted = isAccepted || knownOrder(orderId).isAccepted;
  const resetBranch = getResetBranch(businessId);
  runWithUnsavedCheck(
    () => openTodaysOrders({areAccepted: isKnownAccepted, resetBranch}),
    () => navigate('orderDetail', {businessId, orderId, showsCancelled: true}),
  );
}
