import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {toLogText} from '@/base/toLogText';
import {userLog} from '@/base/userLog';
import {closeAcceptLaterAlert} from '@/features/orders/order/acceptLaterAlert';
import {alertStaff, ringIfServerEndedSession} from '@/features/orders/order/alertStaff';
import {acceptIfOwed, markForAutoAccept} from '@/features/orders/order/autoAccept';
import {isOtherUsersShop, reloadShopsIfRefused} from '@/features/orders/order/businessOfOrder';
import {loadOrder, loadOrderWithRetry, withOrderTimeout} from '@/features/orders/order/loadOrder';
import {isLoading} from '@/features/orders/order/loadsUnderWay';
import {mustStaffAccept} from '@/features/orders/order/mustStaffAccept';
import {mapOrderStatusToOrderListState} from '@/features/orders/order/orderStates';
import {eventOrders} from '@/features/orders/order/state/orders';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {dontRingFor, noteAccepted} from '@/shared/alerts/orderSounds';
import {knownOrder, note, type OrderIds, ringingOrders} from '@/shared/orders/knownOrders';
import {isCancelled, isCooked} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {cancelTickets} from '@/shared/orders/reservedTickets';
import {removeFromMissingTicketAlert} from '@/shared/printing/missingTicketAlert';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import type {OrderEvent} from './orderEvent';

/** True if an order with this status is accepted. The status is empty for events without one. */
function isAcceptedStatus(status: string): boolean {
  const list = mapOrderStatusToOrderListState(status);
  return status === ORDER_STATUS.CK_IN_PROGRESS || (list !== undefined && list !== 'CREATED');
}

/** True if staff have nothing to do for a new order, now that it has this status. */
const needsNoStaff = (event: OrderEvent, status: string) =>
  isCancelled(status) || isCooked(status) || (mustStaffAccept(event) && status !== ORDER_STATUS.CREATED);

/** Waits for the order's details. Then accepts the order if that is up to this device, or ends a needless alert. */
async function acceptOrEndAlert(
  event: OrderEvent,
  details: Promise<OrderDetail | ListedOrder | undefined>,
  isStillSignedIn: () => boolean,
) {
  const order = await details;
  if (!order || knownOrder(event.orderId).isOver || !isStillSignedIn()) return;
  if (!needsNoStaff(event, order.orderStatus)) await acceptIfOwed(event, order);
  // If a table has added something, the order still needs staff.
  else if (!knownOrder(event.orderId).addedItems) endAlert(event);
}

/**
 * Alerts staff to a new order, and accepts the order if that is up to this device.
 * `response`: the order, if the caller loads it already. `how`: see `alertStaff`.
 */
export async function handleNewOrder(
  event: OrderEvent,
  response: Promise<OrderDetail | ListedOrder | undefined> = loadOrder(event),
  how?: 'once',
): Promise<void> {
  const {businessId, orderId} = event;
  markForAutoAccept(event);
  const isStillSignedIn = createSameUserCheck();
  const details = loadOrderWithRetry(event, response);
  // Fails at once if the first request fails, so that staff are alerted while the retries go on.
  const detailsUnlessFailed = response.then(() => details);
  const [order, failure] = await execPromise(withOrderTimeout(detailsUnlessFailed));
  if (!isStillSignedIn()) return ringIfServerEndedSession();
  // If the order can't be loaded in time, it rings all the same, unless the user doesn't have its shop.
  // Only the activity log shows `silence`.
  if (failure && isOtherUsersShop(businessId)) return note(event, {silence: "no order of the user's shops"});
  reloadShopsIfRefused(businessId, failure);
  // An event that has come meanwhile may be newer than the details.
  const isOver = knownOrder(orderId).isOver || (order && needsNoStaff(event, order.orderStatus));
  if (isOver) return note(event, {silence: 'needs nobody'});

  // The details may only come after the alert has begun.
  fireAndForget(acceptOrEndAlert(event, details, isStillSignedIn));

  userLog.record('ORDER NOTIFICATION', toLogText(event.message ?? event));
  alertStaff(event, how);
}

/** Returns the orders that ring or have a notice, each once. */
export function alertedOrders(): OrderIds[] {
  const {localNotification} = getStore().getState().notification;
  const noticed = localNotification.flatMap(({data: {restaurantId, orderId} = {}}) =>
    restaurantId && orderId ? {businessId: restaurantId, orderId} : [],
  );
  const byId = new Map([...ringingOrders(), ...noticed].map(ids => [ids.orderId, ids]));
  return [...byId.values()];
}

/** Ends all alerts of an order that needs no staff any more. The sound goes on while other orders ring. */
export function endAlert(order: OrderIds) {
  const {orderId} = order;
  const {dispatch} = getStore();
  note(order, {isOver: true});
  dontRingFor(orderId);
  dispatch(closeAcceptLaterAlert(orderId));
  dispatch(actionsNotification.removeLocalNotificationByOrderId(orderId));
  dispatch(eventOrders.readOrder(orderId));
}

/** True if the event, or the list, says that staff have nothing to do for the order any more. */
export function isHandled(event: OrderEvent): boolean {
  const {orderId, status} = event;
  if (status === ORDER_STATUS.PENDING_ADD) return false;
  if (isCancelled(status) || isCooked(status)) return true;
  // Staff have accepted the order, so they know of it. If it was accepted without them, they have to hear of it.
  if (isAcceptedStatus(status) && mustStaffAccept(event)) return true;
  // The order isn't in "PENDING_ADD" any more, so staff have accepted what the table had added.
  return Boolean(knownOrder(orderId).addedItems);
}

/** Forgets what a table has added to its order, since staff have accepted it. The next addition has to ring again. */
function forgetAcceptedAddition(event: OrderEvent) {
  note(event, {addedItems: undefined});
  // Load the order between the two additions, since only this state shows that the next one is new. For example, the
  // table orders a soup, a colleague removes it, and the table orders it again. Without this load, the second soup
  // would seem to be printed already.
  if (!isLoading(event.orderId)) fireAndForget(loadOrder(event));
}

/**
 * Updates what this device knows of an order by the event's status. Ends the order's alert if staff have nothing to do
 * for it any more: see `isHandled`.
 */
export function endAlertIfHandled(event: OrderEvent) {
  const {orderId, status} = event;
  const isOver = isHandled(event);
  if (isAcceptedStatus(status)) noteAccepted(event);
  if (isOver && knownOrder(orderId).addedItems) forgetAcceptedAddition(event);
  if (isCancelled(status)) cancelTickets(orderId);
  if (isCancelled(status) || isCooked(status)) removeFromMissingTicketAlert(orderId);
  if (isOver) endAlert(event);
}
