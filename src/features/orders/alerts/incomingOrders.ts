import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {storeShopsTried} from '@/base/readiness';
import {toLogText} from '@/base/toLogText';
import {customTrackEvent} from '@/base/tracking';
import {userLog} from '@/base/userLog';
import {isVersionAllowed} from '@/base/version';
import {actionsConfig} from '@/config/operations/config';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {appState} from '@/device/appState';
import {push} from '@/device/push';
import {acceptIfOwed, checkOwedAcceptance, markForAutoAccept} from '@/features/orders/order/autoAccept';
import {reloadShopsIfUnknown} from '@/features/orders/order/businessOfOrder';
import {isListBehind} from '@/features/orders/order/isListBehind';
import {loadOrder, loadOrderWithRetry, withOrderTimeout} from '@/features/orders/order/loadOrder';
import {messageEmitter} from '@/features/orders/order/messageEmitter';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {updateTerminalBranch} from '@/features/orders/order/terminalPlace';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {ORDER_SOUND_MS, pauseRinging, stopForcedCloseSound} from '@/shared/alerts/orderSounds';
import {recordSoundStatus} from '@/shared/alerts/soundStatus';
import {knownOrder, note, noteIfNew} from '@/shared/orders/knownOrders';
import {hasLeftOrEnded, isCancelled} from '@/shared/orders/orderEnd';
import {forgetTicket, hasRememberedTicket} from '@/shared/printing/lastTickets';
import {getStore} from '@/store/current';
import {reloadBusiness} from '@/store/operations/reloadBusiness';
import {alertAddedItems} from './addedItems';
import {alertCancellation} from './alertCancellation';
import {claimMessage} from './dedupe';
import {endAlertIfHandled, handleNewOrder} from './newOrder';
import {isManualOpenNotification, isOrderNotification, isReloadConfigNotification} from './notificationKinds';
import {actionsAcknowledgeNotification} from './operations/acknowledgeNotification';
import {updateCount} from './orderCounts';
import {type IncomingMessage, type OrderEvent, readId, readOrderEvent} from './orderEvent';
import {handleTicketEvent} from './tickets';

// What the app does with each event of an order:
// - `onOrder` handles the events that the server sends to alert staff.
// - `onMessage` handles all others. It alerts staff if a table orders more, or if staff cancel an accepted order.
// An event may come twice, by the order channel and by a push message. Only the first one alerts staff.

/** Handles an event that the server sends to alert staff. Never fails. */
export async function onOrder(message: IncomingMessage): Promise<void> {
  const event = readOrderEvent(message);
  // Without an id, the app can't recognise the event when it comes again, and would ring twice.
  if (!event?.messageId) return;
  const isFirst = await claimMessage(event.messageId);
  await storeShopsTried;
  await reloadShopsIfUnknown(event.businessId);
  await execPromise(isFirst ? handleAlert(event, message) : handleRepeatedAlert(event));
}

async function handleAlert(event: OrderEvent, message: IncomingMessage) {
  if (event.status === ORDER_STATUS.CREATED) updateTerminalBranch();
  void getStore().dispatch(actionsAcknowledgeNotification.acknowledgeOrderNotification(message));
  updateCount(event.status);
  if (isCancelled(event.status)) alertCancellation(event);
  else if (event.status === ORDER_STATUS.READY_TO_PICK_UP) syncReadyOrder(event);

  const mustRing = event.status === ORDER_STATUS.CREATED && noteIfNew(event, 'arrival', 'event');
  if (!mustRing) return;
  // If the order has stopped ringing before, this event is a reminder. Clear the value, or the order would stay silent.
  // It becomes `false` again if staff open the order before it rings.
  if (knownOrder(event.orderId).ringing === false) note(event, {ringing: undefined});
  await handleNewOrder(event);
}

/** Handles an event that has come before, by the order channel or by a push message. The order doesn't ring again. */
async function handleRepeatedAlert(event: OrderEvent) {
  if (event.road === 'push') {
    leaveRingingToSystem(event);
    return;
  }
  // The phone itself has rung for the order's push message, but the app hasn't handled the order yet. If this device
  // accepts orders automatically, it has to accept the order now.
  const hasOnlyPhoneRung = knownOrder(event.orderId).arrival === 'phone';
  if (!hasOnlyPhoneRung) return;
  note(event, {arrival: 'event'});
  markForAutoAccept(event);
  const order = await loadOrderWithRetry(event);
  if (order) await acceptIfOwed(event, order);
}

/** Pauses the app's own sound if the phone rings for the push message of the same event. */
function leaveRingingToSystem({status, acceptedBy}: OrderEvent) {
  const isNew = status === ORDER_STATUS.CREATED || (status === ORDER_STATUS.IN_PROGRESS && acceptedBy === 'server');
  const tag = 'stopCreateOrderSoundAllowedVersion';
  const {version, checkAppState} = getRemoteConfigValue(tag);
  if (!isNew || !push.systemRings || !isVersionAllowed(version)) return;
  const state = appState.current();
  userLog.record(tag, `${tag}__${checkAppState ? `currentAppState__${state}` : 'notCheckAppState'}`);
  // While the app is in front, the phone itself plays no sound.
  if (state === 'background') pauseRinging(ORDER_SOUND_MS);
}

/** Handles all other events of orders, and messages that control the app itself. Never fails. */
export async function onMessage(message: IncomingMessage): Promise<void> {
  recordSoundStatus('onMessage', 'notification');
  userLog.record('onMessage', toLogText(message));
  customTrackEvent({ec: 'onMessage', ea: 'notification', ev: toLogText(message)});

  const {data} = message;
  const event = readOrderEvent(message);
  if (!data || (isOrderNotification(message) && !event)) return;
  // A message without an id is handled each time that it comes.
  if (data.messageId && !(await claimMessage(data.messageId))) return;
  messageEmitter.emit(message);

  if (event) {
    await storeShopsTried;
    await reloadShopsIfUnknown(event.businessId);
    await execPromise(handleChange(event));
  }
  if (isManualOpenNotification(message)) {
    const shopId = readId(data.businessId);
    stopForcedCloseSound();
    getStore().dispatch(actionsNotification.removeManualOpenNotification(shopId));
    if (shopId) fireAndForget(getStore().dispatch(reloadBusiness(shopId)));
  }
  if (isReloadConfigNotification(message)) {
    userLog.record('Force reload notification', toLogText(message));
    fireAndForget(getStore().dispatch(actionsConfig.getConfig()));
  }
}

/** Loads the order if its list or its kitchen ticket shows an old state. Doesn't wait for the response. */
function loadIfOutdated(event: OrderEvent) {
  if (!isListBehind(event, event.status)) return;
  // Each loaded order is compared with its kitchen ticket, and printed again if somebody has edited it. So if there is
  // a ticket, retry after a failure. Otherwise the next reload of the lists is enough.
  fireAndForget(hasRememberedTicket(event.orderId) ? loadOrderWithRetry(event) : loadOrder(event));
}

async function handleChange(event: OrderEvent) {
  const {dispatch} = getStore();
  const {orderId, status} = event;

  updateCount(status);
  if (hasLeftOrEnded(status) && hasRememberedTicket(orderId)) forgetTicket(orderId);
  loadIfOutdated(event);

  // 1. The alerts.
  if (status === ORDER_STATUS.PENDING_ADD && noteIfNew(event, 'addedItems', 'event')) await alertAddedItems(event);
  endAlertIfHandled(event);
  // If staff cancel an accepted order, the server may send no alert. Show the notice here, since the kitchen may be
  // cooking the order.
  if (status === ORDER_STATUS.CANCELED_OWNER && knownOrder(orderId).isAccepted) alertCancellation(event);
  if (isCancelled(status)) dispatch(actionsOrder.removeOrderById(orderId));

  // 2. The ticket, and the automatic acceptance. The ticket of a cloud kitchen needs the order's details.
  if (status === ORDER_STATUS.CK_IN_PROGRESS) await execPromise(withOrderTimeout(loadOrder(event)));
  fireAndForget(handleTicketEvent(event));
  checkOwedAcceptance(event);

  // 3. The lists.
  if (status === ORDER_STATUS.READY_TO_PICK_UP) syncReadyOrder(event);
  if (status === ORDER_STATUS.DELIVERING || status === ORDER_STATUS.FINISH) {
    dispatch(actionsOrder.removeOrderFromListById({orderId, orderStatus: status}));
  }
}

/** Updates the open order and its row in the list with one small request. */
function syncReadyOrder({orderId, businessId, status}: OrderEvent) {
  const {dispatch} = getStore();
  const sync = async () => {
    const order = await dispatch(actionsOrderDetail.syncOrderDetail(orderId, status, businessId));
    await dispatch(actionsOrder.syncOrders(orderId, status, businessId, order));
  };
  fireAndForget(sync());
}
