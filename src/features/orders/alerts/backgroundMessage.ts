import * as v from '@badrap/valita';

import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {read} from '@/base/shape';
import {userLog} from '@/base/userLog';
import {storage} from '@/device/storage';
import {findOrder} from '@/features/orders/order/loadOrder';
import {Lock} from '@/services/api/lock';
import {getSoundStatus} from '@/shared/alerts/soundStatus';
import {mapOrderDetailToBff} from '@/shared/orders/mapOrderDetailToBff';
import {hasEnded} from '@/shared/orders/orderEnd';
import {printMutex} from '@/shared/printing/locks';
import {actionsPrinter, findPrinter} from '@/shared/printing/operations/printer';
import {PrintBy} from '@/shared/printing/orderPrinter';
import {printByReceiptType} from '@/shared/printing/printByReceiptType';
import {recordPrintedOrder} from '@/shared/printing/printedOrders';
import {chosenReceiptType} from '@/shared/printing/receiptType';
import {getStore} from '@/store/current';
import {actionsChain} from '@/store/operations/chain';
import {selectUserId} from '@/store/selectUserId';
import {extraStorage} from '@/store/storageState';
import {businessOf, isSignedIn} from './businessOfOrder';
import {incomingMessage} from './incomingMessage';
import {notePreparation, notePush} from './news';
import {actionsAcknowledgeNotification} from './operations/acknowledgeNotification';
import {keepPrintRecords} from './printRecords';

type Data = Record<string, string>;

/**
 * Does what a push message asks for while no screen is in front. It shows and plays nothing: the system does that.
 * Never fails. The system may stop the app once this has resolved, so it waits for the printer.
 */
export async function handleBackgroundMessage(delivered: {data?: Record<string, unknown>}): Promise<void> {
  const message = incomingMessage(delivered);
  const {data = {}} = message;
  if (message.notification && data.orderId && data.orderStatus === ORDER_STATUS.CREATED) notePush(Number(data.orderId));
  void getStore().dispatch(actionsAcknowledgeNotification.acknowledgeBackgroundNotification(data));
  userLog.record('bgMessaging', JSON.stringify(message));
  const [status, failure] = await execPromise(getSoundStatus());
  if (status) userLog.record('sound', JSON.stringify(status));
  else userLog.record('soundError', `getCurrentVolume error: ${failure instanceof Error ? failure.message : failure}`);

  if (!data.orderId) return;
  await Promise.all([execPromise(updateCreatedOrderIdInStorage(data)), execPromise(autoPrintOrderCk(data))]);
  await execPromise(keepPrintRecords(data));
}

const storedIds = v.array(v.string());
const createdOrderIds = new Lock();

/** The app opens its order list on return when new orders wait there. */
const updateCreatedOrderIdInStorage = ({orderId = '', orderStatus}: Data) =>
  createdOrderIds.run(async () => {
    const key = extraStorage.createdOrderIds;
    const others = read(storedIds, JSON.parse((await storage.getItem(key)) ?? '[]')).filter(id => id !== orderId);
    const ids = orderStatus === ORDER_STATUS.CREATED ? [...others, orderId] : others;
    await storage.setItem(key, JSON.stringify(ids));
  });

/** Prints the ticket of a cloud kitchen's order that goes into preparation. */
async function autoPrintOrderCk(data: Data) {
  const {dispatch, getState} = getStore();
  if (data.orderStatus !== ORDER_STATUS.CK_IN_PROGRESS || !data.businessId) return;
  if (!selectUserId(getState()) || !isSignedIn()) return;
  if (data.ckStatus !== 'false' || !notePreparation(Number(data.orderId))) return;

  const businessId = Number(data.businessId);
  const [order, business] = await Promise.all([
    findOrder({businessId, orderId: Number(data.orderId)}),
    // Not by the way that opens the business: staff may be working in another one.
    businessOf(data.businessId) ?? dispatch(actionsChain.getBusinessDataById(businessId, '')),
  ]);
  if (!order || !business || hasEnded(order.orderStatus) || !(await findPrinter())) return;
  const receiptType = await chosenReceiptType();
  const isPrinted = await printMutex.runExclusive(() =>
    printByReceiptType(mapOrderDetailToBff(order), business, receiptType, PrintBy.Auto, () =>
      recordPrintedOrder(order.id),
    ),
  );
  if (isPrinted) await execPromise(dispatch(actionsPrinter.markAsPrint(order.id)));
}
