import {AUTO_ACCEPT_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {userLog} from '@/base/userLog';
import {getReduceOrderReadCallEnabled} from '@/config/flags';
import {findOrder, idsOf, inTime, loadOrder, type OrderStatus} from '@/features/orders/order/loadOrder';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {eventOrders} from '@/features/orders/order/state/orders';
import {rememberUser} from '@/services/api/sessionEnd';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {
  dontRingFor,
  type OrderIds,
  playCreateOrderSound,
  ringingOrders,
  stopCreateOrderSound,
} from '@/shared/alerts/orderSounds';
import {isCancelled, isCooked} from '@/shared/orders/orderEnd';
import {PrinterFactory} from '@/shared/printing/printers/PrinterFactory';
import {getStore} from '@/store/current';
import {autoAcceptOrder} from './autoAcceptOrder';
import {isForeign, isOrderWaiting, isVoiceContinuous} from './businessOfOrder';
import type {Alert, IncomingMessage} from './incomingMessage';
import {forgetAddedItems} from './news';

/** Orders that need nobody any more. Their alert may still wait for the details. */
const over = new Set<number>();

/** What follows when staff accept an order. */
const ACCEPTED = new Set<string>([
  ORDER_STATUS.IN_PROGRESS,
  ORDER_STATUS.CK_IN_PROGRESS,
  ORDER_STATUS.DRIVER_CONFIRMED,
  ORDER_STATUS.DRIVER_ARRIVED,
]);

export const isAutoAccepted = ({data}: IncomingMessage) => Object.hasOwn(AUTO_ACCEPT_TYPE, data?.autoAcceptType ?? '');

/** Rings and shows a new order, and accepts it where the business wants that. `answer`: when it is known or being loaded already. */
export async function alertNewOrder(
  alert: Alert,
  answer: Promise<OrderStatus | undefined> = loadOrder(idsOf(alert)),
): Promise<void> {
  const {autoAcceptType, businessId} = alert.data;
  const ids = idsOf(alert);
  const {orderId} = ids;
  const isContinuous = isVoiceContinuous(businessId);
  const isStillSignedIn = rememberUser();
  const needsNobody = ({orderStatus}: OrderStatus) =>
    isCancelled(orderStatus) ||
    isCooked(orderStatus) ||
    (!isAutoAccepted(alert) && orderStatus !== ORDER_STATUS.CREATED);

  const details = findOrder(ids, answer);
  const [order, failure] = await execPromise(inTime(answer.then(() => details)));
  // An order that can't be loaded now must ring all the same.
  if (failure ? isForeign(businessId) : !order || needsNobody(order)) return;
  // The details may be older than what has happened since.
  if (over.has(orderId) || !isStillSignedIn()) return;

  const followDetails = async () => {
    const found = await details;
    if (!found || over.has(orderId) || !isStillSignedIn()) return;
    if (needsNobody(found)) endAlert(orderId);
    else await autoAcceptOrder(alert, found);
  };
  void execPromise(followDetails());

  userLog.record('ORDER NOTIFICATION', JSON.stringify(alert));
  showToast(alert);
  // Staff look at it already, as after a press on its notification.
  if (getStore().getState().orderDetail.awaitedId === orderId) return;
  const ringsOn = isContinuous || autoAcceptType === AUTO_ACCEPT_TYPE.SERVER;
  playCreateOrderSound({numberOfloop: ringsOn ? -1 : 0, order: ids});
}

/** A press counts the order as read, and opens it. */
export function showToast(alert: Alert, open = () => openOrder(idsOf(alert))) {
  // On terminals with a printer the ticket tells.
  if (PrinterFactory.hasPrinter()) return;
  const {businessId, orderId} = idsOf(alert);
  const {dispatch} = getStore();
  dispatch(actionsNotification.setShowNotification(true));
  dispatch(
    actionsNotification.addLocalNotification({
      text: alert.notification?.body ?? '',
      data: {restaurantId: businessId, orderId, isAutoAccept: isAutoAccepted(alert)},
      onPress: () => {
        markRead(orderId);
        open();
      },
    }),
  );
}

export function markRead(orderId: number) {
  if (!getReduceOrderReadCallEnabled()) void execPromise(getStore().dispatch(actionsOrder.read(orderId)));
}

export function openOrder(ids: {businessId: number; orderId: number}) {
  navigate('order');
  navigate('orderDetail', ids);
  userLog.record('OMX TOAST', `press order toast ORDER ID=${ids.orderId}`);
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
export function endAlert(orderId: number) {
  const {dispatch} = getStore();
  over.add(orderId);
  dontRingFor(orderId);
  dispatch(actionsNotification.removeLocalNotificationByOrderId(orderId));
  dispatch(eventOrders.readOrder(orderId));
  // One that rings once may still sound.
  if (!isOrderWaiting(orderId)) stopCreateOrderSound();
}

/** Ends the alert when an event says that the order is cancelled, or that staff have seen to it, maybe on another device. */
export function endAlertOfHandled(event: Alert) {
  const {orderStatus = ''} = event.data;
  const {orderId} = idsOf(event);
  const areAddedItemsAccepted = orderStatus !== ORDER_STATUS.PENDING_ADD && forgetAddedItems(orderId);
  const isHandled =
    areAddedItemsAccepted ||
    orderStatus.startsWith('CANCELED') ||
    // Once: what sounds by then is for others.
    (ACCEPTED.has(orderStatus) && !isAutoAccepted(event) && !over.has(orderId)) ||
    // What nobody had to accept is news until then.
    (isCooked(orderStatus) && alertedOrders().some(ids => ids.orderId === orderId));
  if (isHandled) endAlert(orderId);
}
