import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {rememberUser} from '@/services/api/sessionEnd';
import {knownOrder, note, type OrderIds} from '@/shared/orders/knownOrders';
import {isCancelled, isCooked} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {hasOtherTerminal, noticeTerminal} from '@/shared/orders/seenOrders';
import {isPrintedOrder} from '@/shared/printing/printedOrders';
import {findPrinter} from '@/shared/printing/printers/findPrinter';
import {askForTicket} from '@/shared/printing/tellNotPrinted';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import {onThisClock, wasAwayAt} from './loadOrder';
import {isListed} from './operations/orderDetail';

// Whoever accepts an order prints it. Of what devices accept by themselves often no answer says who has: it got lost, or this
// device was away. "Was it me?" is the wrong question then, since phones accept, too, and leave no paper. What counts is
// whether there is paper elsewhere.

/** As a list or the detail has it. */
export type Known = OrderDetail | ListedOrder;

/** By the server's clock. */
const delayOf = ({acceptedTime, orderPlacedTime}: Known) =>
  acceptedTime && orderPlacedTime ? acceptedTime - orderPlacedTime : Number.POSITIVE_INFINITY;

/** Only a terminal that accepts by itself is as fast: other devices leave it the order, and people have to read first. */
const FASTEST = 3000;

/** Between two clocks that are compared by what comes over the network. */
const TOLERANCE = 1000;

/** How long an order is left to the terminals of its shop, which print it. One that restarts is back within a minute. */
export const headStart = (hasTerminal: boolean) => (hasTerminal ? 60_000 : 10_000);

/** When the order was accepted, by this device's clock. Nothing while it can't be compared with the server's. */
const acceptedAt = ({acceptedTime}: Known) => (acceptedTime ? onThisClock(acceptedTime) : undefined);

/**
 * Whether a request of this device has accepted the order, whose answer got lost: as far as the times tell, or else where
 * nobody else could print it.
 */
export async function mayHaveAccepted({orderId, businessId}: OrderIds, order: Known): Promise<boolean> {
  const {askedAt = 0, unanswered} = knownOrder(orderId);
  const at = acceptedAt(order);
  if (unanswered === undefined) return false;
  return at === undefined ? !(await hasOtherTerminal(businessId)) : at >= askedAt - TOLERANCE && at <= unanswered;
}

/** Whether staff here work in that branch. Until somebody has chosen a mode, as after a power cut, they work in all of them. */
export function isShown(businessId: number): boolean {
  const state = getStore().getState();
  return !state.businessType || isListed(state, businessId);
}

/** Of what staff accept here: they may have switched tickets off. It only concerns printers built in. */
export function isTicketWanted(order: Known) {
  const {storage} = getStore().getState();
  const isOfKitchen = 'orderSource' in order && order.orderSource === BUSINESS_TYPE.CLOUD_KITCHEN;
  return storage.auto_print_receipt && !isOfKitchen;
}

/**
 * Whether this device prints an order that is accepted by now, though no answer says by whom. Where nobody can tell, staff
 * are asked. `isRefused`: the order had been new a moment before.
 */
export async function isTicketDue(ids: OrderIds, order: Known, isRefused = false): Promise<boolean> {
  const {orderId, businessId} = ids;
  const {arrival, unanswered} = knownOrder(orderId);
  const delay = delayOf(order);
  const isStillSignedIn = rememberUser();
  if (!unanswered && delay < FASTEST) await noticeTerminal(businessId, !isRefused);

  const leave = (silence: string) => {
    note(ids, {silence});
    return false;
  };
  if (isCancelled(order.orderStatus) || isCooked(order.orderStatus)) return leave('over');
  if (order.customerType === CUSTOMER_TYPE.CLOUD_KITCHEN) return leave('printed when the kitchen begins');
  if (!unanswered && !isRefused && !isShown(businessId)) return leave('of another branch');
  if (await isPrintedOrder(orderId, {})) return leave('printed here');
  if (!(await findPrinter())) return leave('no printer here');
  const hasOther = await hasOtherTerminal(businessId);
  // A printer may take its time. The note on the device waits for who signs in again.
  if (!isStillSignedIn()) return false;

  if (unanswered) {
    if (!hasOther && (await mayHaveAccepted(ids, order))) return true;
  } else if (hasOther) {
    if (isRefused || delay < FASTEST) return leave('printed by another terminal');
  } else if (!isRefused && delay >= headStart(false)) {
    // It was left to terminals until then, so a phone has accepted it. Had this one been there, it would have been faster.
    const at = acceptedAt(order);
    if (arrival !== 'event' || at === undefined || wasAwayAt(at)) return true;
  }
  askForTicket(order);
  return leave('staff are asked');
}
