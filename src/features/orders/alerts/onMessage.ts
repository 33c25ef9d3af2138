import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {storeMainMenuTried} from '@/base/readiness';
import {customTrackEvent} from '@/base/tracking';
import {userLog} from '@/base/userLog';
import {actionsConfig} from '@/config/operations/config';
import {idsOf, inTime, loadOrder} from '@/features/orders/order/loadOrder';
import {isLoading} from '@/features/orders/order/loadsUnderWay';
import {messageEmitter} from '@/features/orders/order/messageEmitter';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {isListed} from '@/features/orders/order/operations/orderDetail';
import {mapOrderStatusToOrderListState} from '@/features/orders/order/orderStates';
import {selectCurrentOrderState} from '@/features/orders/order/useOrderList';
import {type OrderIds, stopForcedCloseSound} from '@/shared/alerts/orderSounds';
import {recordSoundStatus} from '@/shared/alerts/soundStatus';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {actionsPrinter, findPrinter} from '@/shared/printing/operations/printer';
import {actionsPrinterQueue} from '@/shared/printing/operations/printerQueue';
import {getStore} from '@/store/current';
import {alertAddedItems} from './addedItems';
import {isFirstSighting} from './dedupe';
import type {Alert, IncomingMessage} from './incomingMessage';
import {endAlertOfHandled} from './newOrder';
import {noteAddedItems, notePreparation} from './news';
import {isManualOpenNotification, isOrderNotification, isReloadConfigNotification} from './notificationKinds';
import {handleReadyToPickupOrderNotification} from './onOrder';
import {updateCount} from './orderCounts';
import {isShownKitchen, keepPrintRecords} from './printRecords';

/**
 * Handles what the system doesn't show: every change of an order's status, and the platform's orders to the app itself.
 * Never fails.
 */
export async function onMessage(message: IncomingMessage): Promise<void> {
  recordSoundStatus('onMessage', 'notification');
  userLog.record('onMessage', JSON.stringify(message));
  customTrackEvent({ec: 'onMessage', ea: 'notification', ev: JSON.stringify(message)});

  const {data} = message;
  if (!data) return;
  // Without an id it is handled each time that it comes.
  if (data.messageId && !(await isFirstSighting(data.messageId))) return;
  messageEmitter.emit(message);

  if (isOrderNotification(message)) {
    await storeMainMenuTried;
    await execPromise(followOrder({...message, data}));
  }
  if (isManualOpenNotification(message)) stopForcedCloseSound();
  if (isReloadConfigNotification(message)) {
    userLog.record('Force reload notification', JSON.stringify(message));
    void execPromise(getStore().dispatch(actionsConfig.getConfig()));
  }
}

async function followOrder(message: Alert) {
  const {dispatch} = getStore();
  const {orderStatus = ''} = message.data;
  const {orderId, businessId} = idsOf(message);

  updateCount(orderStatus);
  if (isListBehind({orderId, orderStatus, businessId})) void execPromise(loadOrder(idsOf(message)));
  if (orderStatus === ORDER_STATUS.PENDING_ADD && noteAddedItems(orderId)) await alertAddedItems(message);
  endAlertOfHandled(message);
  if (orderStatus.startsWith('CANCELED')) dispatch(actionsOrder.removeOrderById(orderId));
  if (orderStatus === ORDER_STATUS.CK_IN_PROGRESS) {
    const needsTicket = notePreparation(orderId);
    await execPromise(inTime(loadOrder(idsOf(message))));
    if (needsTicket) void printMenu(idsOf(message));
  }
  void execPromise(keepPrintRecords(message.data));
  if (orderStatus === ORDER_STATUS.READY_TO_PICK_UP) handleReadyToPickupOrderNotification(message);
  if (orderStatus === ORDER_STATUS.DELIVERING || orderStatus === ORDER_STATUS.FINISH) {
    dispatch(actionsOrder.removeOrderFromListById({orderId, orderStatus}));
  }
}

/**
 * Whether a list still holds the order as it was, or lacks it where staff look. Others may have changed it, and the next
 * reload can be half a minute away. New orders and ready ones are brought up to date by roads of their own.
 */
function isListBehind({orderId, orderStatus, businessId}: {orderId: number; orderStatus: string; businessId: number}) {
  const listState = mapOrderStatusToOrderListState(orderStatus);
  if (!listState || orderStatus === ORDER_STATUS.CREATED || orderStatus === ORDER_STATUS.READY_TO_PICK_UP) return false;
  const state = getStore().getState();
  const held = findOrderInLists(state.orders, orderId);
  if (held) return held.orderStatus !== orderStatus;
  // What is on its way may be older than this event.
  return isLoading(orderId) || (isListed(state, businessId) && selectCurrentOrderState(state) === listState);
}

/** Queues the ticket of a cloud kitchen's order. The lists may lack it, when its details are slow. */
async function printMenu({orderId, businessId}: OrderIds) {
  const {dispatch} = getStore();
  if (!isShownKitchen(businessId) || !(await findPrinter())) return;
  dispatch(actionsPrinter.setPrintingStatus(true));
  dispatch(actionsPrinterQueue.print(orderId, businessId));
  dispatch(actionsPrinter.setPrintingStatus(false));
}
