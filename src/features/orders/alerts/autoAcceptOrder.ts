import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {wait} from '@/base/wait';
import {loadOrder} from '@/features/orders/order/loadOrder';
import {oneChangeAtATime} from '@/features/orders/order/oneChangeAtATime';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {isListed} from '@/features/orders/order/operations/orderDetail';
import {trackAcceptOrder} from '@/features/orders/order/orderTracking';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {rememberUser} from '@/services/api/sessionEnd';
import {mapErrorToAlert, THandleErrorResponse} from '@/services/graphql/errors';
import {withNote} from '@/shared/orders/knownOrders';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {printTicket} from '@/shared/printing/printTicket';
import {getStore} from '@/store/current';
import {selectUserId} from '@/store/selectUserId';
import type {OrderEvent} from './orderEvent';

/** There is nothing to tell when the server refused because another terminal of the shop was faster. */
async function tellNotAccepted(event: OrderEvent, failure: unknown) {
  if (!(failure instanceof THandleErrorResponse)) return;
  // Only a refusal names its request. Without an answer the order may be accepted and not printed: staff have to look.
  const isRefused = failure.apiRequest !== '';
  const [order] = await execPromise(loadOrder(event));
  if (isRefused && order && order.orderStatus !== ORDER_STATUS.CREATED) return;
  getStore().dispatch(actionsErrorPopup.showApiErrorPopup(mapErrorToAlert(failure)));
}

/** How long an order is left to the terminals of its shop, which print what they accept. */
const HEAD_START = 3000;

async function isLeftByTerminals(event: OrderEvent): Promise<boolean> {
  await wait(HEAD_START);
  const [order] = await execPromise(loadOrder(event));
  return !order || order.orderStatus === ORDER_STATUS.CREATED;
}

/** With a printer, unless staff work in another branch there: the ticket would come out in the wrong place. */
const isTerminalOf = (businessId: number) => hasPrinter() && isListed(getStore().getState(), businessId);

/** Accepts the order on this device, where the business wants that, and prints it. */
export async function autoAcceptOrder(event: OrderEvent, {orderStatus}: Pick<OrderDetail, 'orderStatus'>) {
  const {acceptedBy, customerType} = event;
  const isAcceptable = customerType === CUSTOMER_TYPE.DELIVERY || customerType === CUSTOMER_TYPE.PICKUP;
  if (!isAcceptable || acceptedBy !== 'device' || orderStatus !== ORDER_STATUS.CREATED) return;
  const isStillSignedIn = rememberUser();
  if (!isTerminalOf(event.businessId) && !(await isLeftByTerminals(event))) return;
  if (!isStillSignedIn()) return;

  await withNote(event, async () => {
    // Staff who were faster print it themselves.
    if (await accept(event)) await printTicket({...event, isOfAnyMode: true});
  });
}

/** Gives whether this device has accepted the order. */
async function accept(event: OrderEvent): Promise<boolean | null> {
  const {dispatch, getState} = getStore();
  return oneChangeAtATime(event.orderId, async () => {
    const request = {status: ORDER_STATUS.IN_PROGRESS};
    const change = dispatch(actionsOrder.updateStatus(event.orderId, request, {showDefaultAlert: false}));
    const [accepted, failure] = await execPromise(change);
    if (failure) {
      await tellNotAccepted(event, failure);
      return false;
    }
    if (accepted) {
      const businessId = accepted.business?.id;
      trackAcceptOrder(accepted, {userId: selectUserId(getState()), businessId, autoAcceptOrder: true});
    }
    // Without an order the server has accepted it too, and will only show it later.
    return true;
  });
}
