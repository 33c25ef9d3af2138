import {AUTO_ACCEPT_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {storeMainMenuTried} from '@/base/readiness';
import {userLog} from '@/base/userLog';
import {isVersionAllowed} from '@/base/version';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {appState} from '@/device/appState';
import {push} from '@/device/push';
import {findOrder, idsOf} from '@/features/orders/order/loadOrder';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {playCancelOrderSound, stopCreateOrderSound} from '@/shared/alerts/orderSounds';
import {getStore} from '@/store/current';
import {autoAcceptOrder} from './autoAcceptOrder';
import {isForeign, isOrderWaiting} from './businessOfOrder';
import {isFirstSighting} from './dedupe';
import type {Alert, IncomingMessage} from './incomingMessage';
import {alertNewOrder, endAlert, markRead} from './newOrder';
import {noteArrival} from './news';
import {actionsAcknowledgeNotification} from './operations/acknowledgeNotification';
import {updateCount} from './orderCounts';

/** The alerts that have come by this road. The others were seen by one that accepts no orders. */
const arrived = new Set<string>();

/**
 * Turns an order alert into all that the restaurant sees and hears. The same event may come over several roads; the
 * first one counts. Never fails.
 */
export async function onOrder(message: IncomingMessage): Promise<void> {
  if (!isAlert(message)) return;
  if (await checkDuplicateOrderNotification(message)) {
    updateCount(message.data.orderStatus);
    await execPromise(handleOrderNotification(message));
  }
}

/** Without an id nobody could tell a repeat, and the order would ring on each road. */
const isAlert = (message: IncomingMessage): message is Alert => Boolean(message.data?.messageId);

/** Whether the alert is to be handled. */
async function checkDuplicateOrderNotification(alert: Alert): Promise<boolean> {
  const {messageId = ''} = alert.data;
  const isRepeat = arrived.has(messageId);
  arrived.add(messageId);
  if (await isFirstSighting(messageId)) {
    await storeMainMenuTried;
    void getStore().dispatch(actionsAcknowledgeNotification.acknowledgeOrderNotification(alert));
    return true;
  }
  if (!alert.mqtt) handleDuplicateOrderNotification(alert);
  else if (!isRepeat) await execPromise(acceptUnhandledOrder(alert));
  return false;
}

/** The push message that comes second has rung by itself, on phones that show it: then the app needn't ring too. */
function handleDuplicateOrderNotification({data: {orderStatus, autoAcceptType}}: Alert) {
  const isNew =
    orderStatus === ORDER_STATUS.CREATED ||
    (orderStatus === ORDER_STATUS.IN_PROGRESS && autoAcceptType === AUTO_ACCEPT_TYPE.SERVER);
  const tag = 'stopCreateOrderSoundAllowedVersion';
  const {version, checkAppState} = getRemoteConfigValue(tag);
  if (!isNew || !push.systemRings || !isVersionAllowed(version)) return;
  const state = appState.current();
  userLog.record(tag, `${tag}__${checkAppState ? `currentAppState__${state}` : 'notCheckAppState'}`);
  // In front the system plays nothing.
  if (state === 'background') stopCreateOrderSound();
}

/** A push message in the background was faster, and that road accepts nothing. */
async function acceptUnhandledOrder(alert: Alert) {
  const {orderStatus, autoAcceptType} = alert.data;
  if (orderStatus !== ORDER_STATUS.CREATED || autoAcceptType !== AUTO_ACCEPT_TYPE.CLIENT) return;
  await storeMainMenuTried;
  if (!noteArrival(idsOf(alert).orderId)) return;
  const order = await findOrder(idsOf(alert));
  if (order) await autoAcceptOrder(alert, order);
}

async function handleOrderNotification(alert: Alert) {
  const {orderStatus = ''} = alert.data;
  if (orderStatus.startsWith('CANCELED')) handleCanceledOrderNotification(alert);
  else if (orderStatus === ORDER_STATUS.READY_TO_PICK_UP) handleReadyToPickupOrderNotification(alert);
  else if (orderStatus === ORDER_STATUS.CREATED && noteArrival(idsOf(alert).orderId)) await alertNewOrder(alert);
}

function handleCanceledOrderNotification(alert: Alert) {
  const {CANCELED_VENDOR, CANCELED_TIMEOUT, CANCELED_OWNER} = ORDER_STATUS;
  const {orderStatus} = alert.data;
  if (isForeign(alert.data.businessId)) return;
  const {businessId, orderId} = idsOf(alert);
  const {dispatch} = getStore();
  endAlert(orderId);
  if (orderStatus === CANCELED_VENDOR) playCancelOrderSound({isOrderWaiting: isOrderWaiting(orderId)});
  if (orderStatus !== CANCELED_VENDOR && orderStatus !== CANCELED_TIMEOUT && orderStatus !== CANCELED_OWNER) return;
  dispatch(actionsNotification.setShowCancelNotification(true));
  dispatch(
    actionsNotification.addCancelNotification({
      text: alert.notification?.body,
      data: {restaurantId: businessId, orderId},
      onPress: () => markRead(orderId),
    }),
  );
}

/** Brings the open order, or else its row in the list, up to date. */
export function handleReadyToPickupOrderNotification({data}: IncomingMessage) {
  const {orderId = '', orderStatus = '', businessId} = data ?? {};
  const {dispatch} = getStore();
  const sync = async () => {
    const order = await dispatch(actionsOrderDetail.syncOrderDetail(orderId, orderStatus, businessId));
    await dispatch(actionsOrder.syncOrders(orderId, orderStatus, businessId, order));
  };
  void execPromise(sync());
}
