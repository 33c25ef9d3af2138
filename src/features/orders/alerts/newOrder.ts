import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {toLogText} from '@/base/toLogText';
import {userLog} from '@/base/userLog';
import {acceptIfOwed, markForAutoAccept} from '@/features/orders/order/acceptance';
import {alertStaff, mustStaffAccept, ringIfServerEndedSession} from '@/features/orders/order/alertStaff';
import {isOtherUsersShop} from '@/features/orders/order/businessOfOrder';
import {loadOrder, loadOrderWithRetry, withOrderTimeout} from '@/features/orders/order/loadOrder';
import {isLoading} from '@/features/orders/order/loadsUnderWay';
import {closeAcceptLaterAlert} from '@/features/orders/order/operations/orderStatus';
import {mapOrderStatusToOrderListState} from '@/features/orders/order/orderStates';
import {eventOrders} from '@/features/orders/order/state/orders';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {dontRingFor, noteAccepted} from '@/shared/alerts/orderSounds';
import {cancelTickets, knownOrder, note, type OrderIds, ringingOrders} from '@/shared/orders/knownOrders';
import {isCancelled, isCooked} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {dismissNoTicketAlert} from '@/shared/printing/tellNotPrinted';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import type {OrderEvent} from './orderEvent';

/** Whether somebody has accepted the order. An event needn't name a status. */
function isAcceptedStatus(status: string): boolean {
  const list = mapOrderStatusToOrderListState(status);
  return status === ORDER_STATUS.CK_IN_PROGRESS || (list !== undefined && list !== 'CREATED');
}

/**
 * Rings and shows a new order, and accepts it where the business wants that. `answer`: when it is known or being loaded
 * already. `how`: see `alertStaff`.
 */
export async function handleNewOrder(
  event: OrderEvent,
  answer: Promise<OrderDetail | ListedOrder | undefined> = loadOrder(event),
  how?: 'once',
): Promise<void> {
  const {businessId, orderId} = event;
  markForAutoAccept(event);
  const isStillSignedIn = createSameUserCheck();
  const needsNobody = ({orderStatus}: {orderStatus: string}) =>
    isCancelled(orderStatus) ||
    isCooked(orderStatus) ||
    (mustStaffAccept(event) && orderStatus !== ORDER_STATUS.CREATED);

  const details = loadOrderWithRetry(event, answer);
  const [order, failure] = await execPromise(withOrderTimeout(answer.then(() => details)));
  if (!isStillSignedIn()) return ringIfServerEndedSession();
  // An order that can't be loaded now must ring all the same.
  if (failure ? isOtherUsersShop(businessId) : !order) return note(event, {silence: "no order of the user's shops"});
  // The details may be older than what has happened since.
  if (knownOrder(orderId).isOver || (order && needsNobody(order))) return note(event, {silence: 'needs nobody'});

  const followDetails = async () => {
    const found = await details;
    if (!found || knownOrder(orderId).isOver || !isStillSignedIn()) return;
    if (!needsNobody(found)) await acceptIfOwed(event, found);
    // What guests have added rings for itself.
    else if (!knownOrder(orderId).addedItems) endAlert(event);
  };
  fireAndForget(followDetails());

  userLog.record('ORDER NOTIFICATION', toLogText(event.message ?? event));
  alertStaff(event, how);
}

/** The orders that ring or have a toast, each once. */
export function alertedOrders(): OrderIds[] {
  const toasts = getStore()
    .getState()
    .notification.localNotification.flatMap(({data: {restaurantId, orderId} = {}}) =>
      restaurantId && orderId ? {businessId: restaurantId, orderId} : [],
    );
  return [...new Map([...ringingOrders(), ...toasts].map(ids => [ids.orderId, ids])).values()];
}

/** Nobody needs to come for the order any more. What sounds goes on while others wait. */
export function endAlert(order: OrderIds) {
  const {orderId} = order;
  const {dispatch} = getStore();
  note(order, {isOver: true});
  dontRingFor(orderId);
  dispatch(closeAcceptLaterAlert(orderId));
  dispatch(actionsNotification.removeLocalNotificationByOrderId(orderId));
  dispatch(eventOrders.readOrder(orderId));
}

/** Whether nobody needs to come for the order any more, as an event or a list has it. */
export function isHandled(event: OrderEvent): boolean {
  const {orderId, status} = event;
  if (status === ORDER_STATUS.PENDING_ADD) return false;
  // What nobody had to accept is news until it is cooked.
  const isDone = isCancelled(status) || isCooked(status) || (isAcceptedStatus(status) && mustStaffAccept(event));
  // Else somebody may have accepted what guests had added.
  return isDone || Boolean(knownOrder(orderId).addedItems);
}

/** Ends the alert when an event says that the order is cancelled, or that staff have seen to it, maybe on another device. */
export function endAlertIfHandled(event: OrderEvent) {
  const {orderId, status} = event;
  const isOver = isHandled(event);
  if (isAcceptedStatus(status)) noteAccepted(event);
  // What is added after that is news. Where the same dishes are on paper already, only the order tells that they are new.
  if (isOver && knownOrder(orderId).addedItems) {
    note(event, {addedItems: undefined});
    if (!isLoading(orderId)) fireAndForget(loadOrder(event));
  }
  if (isCancelled(status)) cancelTickets(orderId);
  if (isCancelled(status) || isCooked(status)) dismissNoTicketAlert(orderId);
  if (isOver) endAlert(event);
}
