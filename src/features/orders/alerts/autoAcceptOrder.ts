import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {wait} from '@/base/wait';
import {loadOrder} from '@/features/orders/order/loadOrder';
import {oneChangeAtATime} from '@/features/orders/order/oneChangeAtATime';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {isListed} from '@/features/orders/order/operations/orderDetail';
import {trackAcceptOrder} from '@/features/orders/order/orderTracking';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {rememberUser} from '@/services/api/sessionEnd';
import {isAway, isUnanswered, mapErrorToAlert, THandleErrorResponse} from '@/services/graphql/errors';
import {knownOrder, mayStillCome, note, type OrderIds, owedAcceptances, withNote} from '@/shared/orders/knownOrders';
import {isCooked} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {printTicket} from '@/shared/printing/printTicket';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/orderEvents';
import {selectUserId} from '@/store/selectUserId';
import type {OrderEvent} from './orderEvent';

// An order that this device is to accept is owed that from the first word of it until the server has answered.

const ACCEPTED_HERE: readonly string[] = [CUSTOMER_TYPE.DELIVERY, CUSTOMER_TYPE.PICKUP, CUSTOMER_TYPE.CLOUD_KITCHEN];

/** Notes that this device is to accept the order, where the business wants that. */
export function oweAcceptance(event: OrderEvent) {
  const {acceptedBy, customerType = '', orderId} = event;
  if (acceptedBy !== 'device' || !ACCEPTED_HERE.includes(customerType)) return;
  if (!knownOrder(orderId).acceptance) note(event, {acceptance: 'owed'});
}

/**
 * The server has refused. There is nothing to tell when the order is accepted already: by another terminal of the shop, which
 * prints it, or by an earlier request of this one. Gives whether it is to be printed here.
 */
async function followRefusal(ids: OrderIds, failure: unknown, wasUnanswered: boolean): Promise<boolean> {
  const [order] = await execPromise(loadOrder(ids));
  if (order && order.orderStatus !== ORDER_STATUS.CREATED) return wasUnanswered && !isCooked(order.orderStatus);
  if (failure instanceof THandleErrorResponse) {
    getStore().dispatch(actionsErrorPopup.showApiErrorPopup(mapErrorToAlert(failure)));
  }
  return false;
}

/** How long an order is left to the terminals of its shop, which print what they accept. */
const HEAD_START = 3000;

async function isLeftByTerminals(ids: OrderIds): Promise<boolean> {
  await wait(HEAD_START);
  const [order] = await execPromise(loadOrder(ids));
  return !order || order.orderStatus === ORDER_STATUS.CREATED;
}

/** With a printer, unless staff work in another branch there: the ticket would come out in the wrong place. */
const isTerminalOf = (businessId: number) => hasPrinter() && isListed(getStore().getState(), businessId);

/** Accepts the order on this device and prints it, if that is owed. The order is the one that the server has now. */
export async function autoAcceptOrder(ids: OrderIds, {orderStatus}: Pick<OrderDetail, 'orderStatus'>) {
  const {acceptance} = knownOrder(ids.orderId);
  if (!acceptance || acceptance === 'under way') return;
  if (orderStatus !== ORDER_STATUS.CREATED) {
    note(ids, {acceptance: undefined});
    // Only the answer was lost. Staff and other terminals print what they accept.
    if (acceptance === 'unanswered' && !isCooked(orderStatus)) await printTicket({...ids, isOfAnyMode: true});
    return;
  }
  note(ids, {acceptance: 'under way'});
  const isStillSignedIn = rememberUser();
  const isOurs = isTerminalOf(ids.businessId) || (await isLeftByTerminals(ids));
  if (!isOurs || !isStillSignedIn()) {
    note(ids, {acceptance: undefined});
    return;
  }
  await withNote(ids, async () => {
    if (await accept(ids, acceptance === 'unanswered')) await printTicket({...ids, isOfAnyMode: true});
  });
}

/** Gives whether this device has accepted the order. Without an answer that stays owed. `wasUnanswered`: an earlier request. */
async function accept(ids: OrderIds, wasUnanswered: boolean): Promise<boolean> {
  const {dispatch, getState} = getStore();
  const request = {status: ORDER_STATUS.IN_PROGRESS};
  const change = () =>
    execPromise(dispatch(actionsOrder.updateStatus(ids.orderId, request, {showDefaultAlert: false})));
  const answer = await oneChangeAtATime(ids.orderId, change);
  const [accepted, failure] = answer ?? [];
  if (isAway(failure)) {
    note(ids, {acceptance: wasUnanswered || isUnanswered(failure) ? 'unanswered' : 'owed'});
    return false;
  }
  note(ids, {acceptance: undefined});
  // Staff were faster, and print it themselves.
  if (!answer) return false;
  if (failure) return followRefusal(ids, failure, wasUnanswered);
  if (accepted) {
    const businessId = accepted.business?.id;
    trackAcceptOrder(accepted, {userId: selectUserId(getState()), businessId, autoAcceptOrder: true});
  }
  // Without an order the server has accepted it too, and will only show it later.
  return true;
}

/** Accepts what the device has owed since the server was away. `listed`: the orders that still wait, as far as they are known. */
export function acceptOwed(listed: readonly ListedOrder[]) {
  for (const ids of owedAcceptances()) {
    const order = listed.find(({id}) => id === ids.orderId);
    fireAndForget(acceptIfWaiting(ids, order));
  }
}

/** A list that lacks the order says nothing: the order may be newer. */
async function acceptIfWaiting(ids: OrderIds, listed?: ListedOrder) {
  const [order, failure] = await execPromise(listed ? Promise.resolve(listed) : loadOrder(ids));
  if (order) await autoAcceptOrder(ids, order);
  else if (failure ? !isAway(failure) : !mayStillCome(ids.orderId)) note(ids, {acceptance: undefined});
}
