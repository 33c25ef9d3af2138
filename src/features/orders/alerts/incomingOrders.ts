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
import {acceptIfOwed, findOutIfOwed, markForAutoAccept} from '@/features/orders/order/acceptance';
import {learnOfShop} from '@/features/orders/order/businessOfOrder';
import {isListBehind} from '@/features/orders/order/isListBehind';
import {loadOrder, loadOrderWithRetry, withOrderTimeout} from '@/features/orders/order/loadOrder';
import {messageEmitter} from '@/features/orders/order/messageEmitter';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {updateTerminalBranch} from '@/features/orders/order/terminalPlace';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {pauseRinging, ROUND, stopForcedCloseSound} from '@/shared/alerts/orderSounds';
import {recordDeviceVolume} from '@/shared/alerts/soundStatus';
import {knownOrder, note, noteIfNew} from '@/shared/orders/knownOrders';
import {hasLeftOrEnded, isCancelled} from '@/shared/orders/orderEnd';
import {forgetPaper, hasKitchenTicket} from '@/shared/printing/lastPapers';
import {getStore} from '@/store/current';
import {alertAddedItems} from './addedItems';
import {alertCancellation} from './alertCancellation';
import {claimMessage} from './dedupe';
import {endAlertIfHandled, handleNewOrder} from './newOrder';
import {isManualOpenNotification, isOrderNotification, isReloadConfigNotification} from './notificationKinds';
import {actionsAcknowledgeNotification} from './operations/acknowledgeNotification';
import {updateCount} from './orderCounts';
import {type IncomingMessage, type OrderEvent, readId, readOrderEvent} from './orderEvent';
import {handleTicketEvent} from './tickets';

// What follows from each event of an order, whichever channel brought it. `onOrder` takes the alerts, which staff have to
// hear, `onMessage` every other change. An event comes over several roads; the first one counts.

/** Never fails. */
export async function onOrder(message: IncomingMessage): Promise<void> {
  const event = readOrderEvent(message);
  // Without an id nobody could tell a repeat, and the order would ring on each road.
  if (!event?.messageId) return;
  const isFirst = await claimMessage(event.messageId);
  await storeShopsTried;
  await learnOfShop(event.businessId);
  await execPromise(isFirst ? alertStaff(event, message) : followRepeat(event));
}

async function alertStaff(event: OrderEvent, message: IncomingMessage) {
  if (event.status === ORDER_STATUS.CREATED) updateTerminalBranch();
  void getStore().dispatch(actionsAcknowledgeNotification.acknowledgeOrderNotification(message));
  updateCount(event.status);
  if (isCancelled(event.status)) alertCancellation(event);
  else if (event.status === ORDER_STATUS.READY_TO_PICK_UP) syncReadyOrder(event);
  else if (event.status === ORDER_STATUS.CREATED && noteIfNew(event, 'arrival', 'event')) {
    // A reminder rings though somebody has come for the order before. Who comes from now on needs none.
    if (knownOrder(event.orderId).ringing === false) note(event, {ringing: undefined});
    await handleNewOrder(event);
  }
}

async function followRepeat(event: OrderEvent) {
  if (event.road === 'push') {
    leaveRingingToSystem(event);
  } else if (knownOrder(event.orderId).arrival === 'phone') {
    // The phone's own sound was faster, and accepts nothing.
    noteIfNew(event, 'arrival', 'event');
    markForAutoAccept(event);
    const order = await loadOrderWithRetry(event);
    if (order) await acceptIfOwed(event, order);
  }
}

/** The push message that comes second has rung by itself, on phones that show it: then the app needn't ring too. */
function leaveRingingToSystem({status, acceptedBy}: OrderEvent) {
  const isNew = status === ORDER_STATUS.CREATED || (status === ORDER_STATUS.IN_PROGRESS && acceptedBy === 'server');
  const tag = 'stopCreateOrderSoundAllowedVersion';
  const {version, checkAppState} = getRemoteConfigValue(tag);
  if (!isNew || !push.systemRings || !isVersionAllowed(version)) return;
  const state = appState.current();
  userLog.record(tag, `${tag}__${checkAppState ? `currentAppState__${state}` : 'notCheckAppState'}`);
  // In front the system plays nothing.
  if (state === 'background') pauseRinging(ROUND);
}

/** Also takes the platform's orders to the app itself. Never fails. */
export async function onMessage(message: IncomingMessage): Promise<void> {
  recordDeviceVolume('onMessage', 'notification');
  userLog.record('onMessage', toLogText(message));
  customTrackEvent({ec: 'onMessage', ea: 'notification', ev: toLogText(message)});

  const {data} = message;
  const event = readOrderEvent(message);
  if (!data || (isOrderNotification(message) && !event)) return;
  // Without an id it is handled each time that it comes.
  if (data.messageId && !(await claimMessage(data.messageId))) return;
  messageEmitter.emit(message);

  if (event) {
    await storeShopsTried;
    await learnOfShop(event.businessId);
    await execPromise(followChange(event));
  }
  if (isManualOpenNotification(message)) {
    stopForcedCloseSound();
    getStore().dispatch(actionsNotification.removeManualOpenNotification(readId(data.businessId)));
  }
  if (isReloadConfigNotification(message)) {
    userLog.record('Force reload notification', toLogText(message));
    fireAndForget(getStore().dispatch(actionsConfig.getConfig()));
  }
}

async function followChange(event: OrderEvent) {
  const {dispatch} = getStore();
  const {orderId, status} = event;

  updateCount(status);
  if (hasLeftOrEnded(status) && hasKitchenTicket(orderId)) forgetPaper(orderId);
  // A list is loaded again before long. The kitchen may learn of a change by this answer alone.
  if (isListBehind(event, status))
    fireAndForget(hasKitchenTicket(orderId) ? loadOrderWithRetry(event) : loadOrder(event));
  if (status === ORDER_STATUS.PENDING_ADD && noteIfNew(event, 'addedItems', 'event')) await alertAddedItems(event);
  endAlertIfHandled(event);
  // The kitchen is at it, and the server may announce only what the platform cancels.
  if (status === ORDER_STATUS.CANCELED_OWNER && knownOrder(orderId).isAccepted) alertCancellation(event);
  if (isCancelled(status)) dispatch(actionsOrder.removeOrderById(orderId));
  if (status === ORDER_STATUS.CK_IN_PROGRESS) await execPromise(withOrderTimeout(loadOrder(event)));
  fireAndForget(handleTicketEvent(event));
  findOutIfOwed(event);
  if (status === ORDER_STATUS.READY_TO_PICK_UP) syncReadyOrder(event);
  if (status === ORDER_STATUS.DELIVERING || status === ORDER_STATUS.FINISH) {
    dispatch(actionsOrder.removeOrderFromListById({orderId, orderStatus: status}));
  }
}

/** Brings the open order, or else its row in the list, up to date. */
function syncReadyOrder({orderId, businessId, status}: OrderEvent) {
  const {dispatch} = getStore();
  const sync = async () => {
    const order = await dispatch(actionsOrderDetail.syncOrderDetail(orderId, status, businessId));
    await dispatch(actionsOrder.syncOrders(orderId, status, businessId, order));
  };
  fireAndForget(sync());
}
