import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {storeMainMenuTried} from '@/base/readiness';
import {customTrackEvent} from '@/base/tracking';
import {userLog} from '@/base/userLog';
import {actionsConfig} from '@/config/operations/config';
import {actionsOrder} from '@/features/orders/inbox/operations/order';
import {isListed} from '@/features/orders/inbox/operations/orderDetail';
import {mapOrderStatusToOrderListState} from '@/features/orders/inbox/orderStates';
import {selectCurrentOrderState} from '@/features/orders/inbox/useOrderList';
import {rememberUser} from '@/services/api/sessionEnd';
import {playCreateOrderSound, stopForcedCloseSound} from '@/shared/alerts/orderSounds';
import {recordSoundStatus} from '@/shared/alerts/soundStatus';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {actionsPrinter} from '@/shared/printing/operations/printer';
import {actionsPrinterQueue} from '@/shared/printing/operations/printerQueue';
import {hasPrinter, PrinterFactory} from '@/shared/printing/printers/PrinterFactory';
import {getStore} from '@/store/current';
import {isForeign, isVoiceContinuous} from './businessOfOrder';
import {isFirstSighting} from './dedupe';
import type {Alert, IncomingMessage} from './incomingMessage';
import {messageEmitter} from './messageEmitter';
import {endAlert, isAutoAccepted, markRead, openOrder} from './newOrder';
import {isManualOpenNotification, isOrderNotification, isReloadConfigNotification} from './notificationKinds';
import {handleReadyToPickupOrderNotification} from './onOrder';
import {actionsNotification} from './operations/notification';
import {updateCount} from './orderCounts';
import {idsOf, inTime, loadOrder} from './orderOfEvent';
import {keepPrintRecords} from './printRecords';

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
  if (orderStatus === ORDER_STATUS.PENDING_ADD) await alertAddedItems(message);
  if (orderStatus.startsWith('CANCELED')) {
    endAlert(orderId);
    dispatch(actionsOrder.removeOrderById(orderId));
  }
  const isAccepted = orderStatus === ORDER_STATUS.IN_PROGRESS || orderStatus === ORDER_STATUS.CK_IN_PROGRESS;
  // By staff, maybe on another device.
  if (isAccepted && !isAutoAccepted(message)) endAlert(orderId);
  if (orderStatus === ORDER_STATUS.CK_IN_PROGRESS) {
    await execPromise(inTime(loadOrder(idsOf(message))));
    printMenu(orderId);
  }
  void execPromise(keepPrintRecords(message.data));
  if (orderStatus === ORDER_STATUS.READY_TO_PICK_UP) handleReadyToPickupOrderNotification(message);
  if (orderStatus === ORDER_STATUS.DELIVERING || orderStatus === ORDER_STATUS.FINISH) {
    dispatch(actionsOrder.removeOrderFromListById({orderId, orderStatus}));
  }
}

/** The customer wants more, and staff have to accept that. */
async function alertAddedItems(message: Alert) {
  const {businessId} = message.data;
  const isStillSignedIn = rememberUser();
  const [order, failure] = await execPromise(inTime(loadOrder(idsOf(message))));
  // When the order can't be loaded now, staff have to look.
  if (failure ? isForeign(businessId) : order?.orderStatus !== ORDER_STATUS.PENDING_ADD) return;
  if (!isStillSignedIn()) return;
  playCreateOrderSound({numberOfloop: isVoiceContinuous(businessId) ? -1 : 0, order: idsOf(message)});
  orderCreated(message);
}

function orderCreated(message: Alert) {
  if (PrinterFactory.hasPrinter()) return;
  const {dispatch} = getStore();
  const ids = idsOf(message);
  dispatch(actionsNotification.setShowNotification(true));
  dispatch(
    actionsNotification.addLocalNotification({
      text: message.notification?.body,
      data: {isAutoAccept: isAutoAccepted(message), restaurantId: ids.businessId, orderId: ids.orderId},
      onPress: async () => {
        markRead(ids.orderId);
        const [order] = await execPromise(loadOrder(ids, {isAskedFor: true}));
        if (order) openOrder(ids);
      },
    }),
  );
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
  return isListed(state, businessId) && selectCurrentOrderState(state) === listState;
}

/** Queues the ticket of a cloud kitchen's order. */
function printMenu(orderId: number) {
  const {dispatch, getState} = getStore();
  if (!hasPrinter() || !findOrderInLists(getState().orders, orderId)) return;
  dispatch(actionsPrinter.setPrintingStatus(true));
  dispatch(actionsPrinterQueue.print(orderId));
  dispatch(actionsPrinter.setPrintingStatus(false));
}
