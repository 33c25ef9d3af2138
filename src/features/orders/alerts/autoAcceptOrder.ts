import {AUTO_ACCEPT_TYPE, CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {wait} from '@/base/wait';
import {idsOf, loadOrder, type OrderStatus} from '@/features/orders/order/loadOrder';
import {oneChangeAtATime} from '@/features/orders/order/oneChangeAtATime';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {isListed} from '@/features/orders/order/operations/orderDetail';
import {trackAcceptOrder} from '@/features/orders/order/orderTracking';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {rememberUser} from '@/services/api/sessionEnd';
import {mapErrorToAlert, THandleErrorResponse} from '@/services/graphql/errors';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {getStore} from '@/store/current';
import {selectUserId} from '@/store/selectUserId';
import {withNote} from './acceptedHere';
import type {Alert} from './incomingMessage';
import {noteMissed, selectKnown} from './news';
import {isShownKitchen, printAcceptedOrder} from './printRecords';

/** There is nothing to tell when the server refused because another terminal of the shop was faster. */
async function tellNotAccepted(alert: Alert, failure: unknown) {
  if (!(failure instanceof THandleErrorResponse)) return;
  // Only a refusal names its request. Without an answer the order may be accepted and not printed: staff have to look.
  const isRefused = failure.apiRequest !== '';
  const [order] = await execPromise(loadOrder(idsOf(alert)));
  if (isRefused && order && order.orderStatus !== ORDER_STATUS.CREATED) return;
  getStore().dispatch(actionsErrorPopup.showApiErrorPopup(mapErrorToAlert(failure)));
}

/** How long an order is left to the terminals of its shop, which print what they accept. */
const HEAD_START = 3000;

async function isLeftByTerminals(alert: Alert): Promise<boolean> {
  await wait(HEAD_START);
  const [order] = await execPromise(loadOrder(idsOf(alert)));
  return !order || order.orderStatus === ORDER_STATUS.CREATED;
}

/** With a printer, unless staff work in another branch there: the ticket would come out in the wrong place. */
const isTerminalOf = (businessId: number) => hasPrinter() && isListed(getStore().getState(), businessId);

/** Accepts the order on this device, where the business wants that, and prints it. */
export async function autoAcceptOrder(alert: Alert, {orderStatus}: OrderStatus) {
  const {autoAcceptType, customerType} = alert.data;
  const isAcceptable = customerType === CUSTOMER_TYPE.DELIVERY || customerType === CUSTOMER_TYPE.PICKUP;
  if (!isAcceptable || autoAcceptType !== AUTO_ACCEPT_TYPE.CLIENT || orderStatus !== ORDER_STATUS.CREATED) return;
  const isStillSignedIn = rememberUser();
  if (!isTerminalOf(idsOf(alert).businessId) && !(await isLeftByTerminals(alert))) return;
  if (!isStillSignedIn()) return;

  await withNote(idsOf(alert).orderId, () => acceptAndPrint(alert));
}

async function acceptAndPrint(alert: Alert) {
  const {dispatch, getState} = getStore();
  const ids = idsOf(alert);
  const isTaken = await oneChangeAtATime(ids.orderId, async () => {
    const request = {status: ORDER_STATUS.IN_PROGRESS};
    const change = dispatch(actionsOrder.updateStatus(ids.orderId, request, {showDefaultAlert: false}));
    const [accepted, failure] = await execPromise(change);
    if (failure) {
      await tellNotAccepted(alert, failure);
      return false;
    }
    if (accepted) {
      const businessId = accepted.business?.id;
      trackAcceptOrder(accepted, {userId: selectUserId(getState()), businessId, autoAcceptOrder: true});
    }
    // Without an order the server has accepted it too, and will only show it later.
    return true;
  });
  // Staff who were faster print it themselves.
  if (!isTaken) return;
  // A cloud kitchen's order is printed as it goes into preparation, too. One ticket is enough.
  const isPrinted = isShownKitchen(ids.businessId) && !noteMissed(selectKnown().preparations, ids.orderId);
  if (!isPrinted) await printAcceptedOrder(ids);
}
