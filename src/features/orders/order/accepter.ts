import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {CUSTOMER_TYPE} from '@/base/constants/orders';
import type {Accepter} from '@/shared/orders/acceptedOrders';
import {knownOrder, msSinceEvent} from '@/shared/orders/knownOrders';
import type {AnyOrder} from '@/shared/orders/orderRecord';
import {MAX_DELAY_WITH_TICKET_MS} from './acceptDelay';
import {mustStaffAccept, type NewOrder} from './mustStaffAccept';
import {isTerminalAt} from './terminalPlace';

// Finds out who has accepted an order. The server only names a person, and that not always.

/**
 * True for orders of a cloud kitchen. Listed orders don't show this if guests pick them up: only the order's details
 * do.
 */
const isOfKitchen = (order: AnyOrder) =>
  order.customerType === CUSTOMER_TYPE.CLOUD_KITCHEN ||
  ('orderSource' in order && order.orderSource === BUSINESS_TYPE.CLOUD_KITCHEN);

/** Returns the accepter of an order that staff accept here, or were about to accept when others were faster. */
export const getStaffAccepter = (order: AnyOrder): Accepter =>
  isOfKitchen(order) && isTerminalAt(order.business?.id ?? 0) ? 'its kitchen' : 'staff here';

/** Returns the milliseconds from the order's creation to its acceptance, by the server's clock, or infinity. */
export const getAgeWhenAccepted = ({acceptedTime, orderPlacedTime}: AnyOrder) =>
  acceptedTime && orderPlacedTime ? acceptedTime - orderPlacedTime : Number.POSITIVE_INFINITY;

/** True if a request of this device, which got no response, may have accepted the order. */
export function mayBeAcceptedHere(order: AnyOrder): boolean {
  const {unanswered} = knownOrder(order.id);
  if (!unanswered) return false;
  const ageFromCreation = getAgeWhenAccepted(order);
  // `unanswered` counts from the order's event, which may come long after the order's creation. Counted from the event,
  // the order can't have been older when it was accepted than it is now.
  const maxAgeFromEvent = Math.min(ageFromCreation, msSinceEvent(order.id) ?? ageFromCreation);
  return ageFromCreation >= unanswered.since && maxAgeFromEvent <= unanswered.until;
}

/**
 * Returns who has probably accepted an order, if no response has told this device who it was.
 * `intended`: who had to accept the order, by the shop's settings.
 */
export function inferAccepter(order: AnyOrder, intended: NewOrder['acceptedBy'] = 'device'): Accepter {
  if (isOfKitchen(order)) return 'its kitchen';
  if (intended === 'server') return 'the server';
  if (mayBeAcceptedHere(order)) return 'nobody knows';
  if (mustStaffAccept({...order, orderId: order.id, acceptedBy: intended})) return 'staff elsewhere';
  return getAgeWhenAccepted(order) < MAX_DELAY_WITH_TICKET_MS ? 'others' : 'nobody knows';
}
