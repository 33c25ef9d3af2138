import {execPromise} from '@/base/execPromise';
import {inferAccepter} from '@/features/orders/order/accepter';
import {withOrderTimeout} from '@/features/orders/order/loadOrder';
import {getDevicePlace, printTicketIfDue} from '@/features/orders/order/ticketDue';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {knownOrder, note, type OrderIds} from '@/shared/orders/knownOrders';
import {findOrderDetail, idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import {requireUserId} from '@/store/requireUserId';
import {readAutoAcceptType} from './orderEvent';
import {toOrderEvent} from './orderSearch';

// Orders that are older than this device: they were accepted before anybody used it. The device can't know which of
// them have a ticket, so it asks staff about all of them at once.

/**
 * Marks an order as older than this device. The mark is the verdict "unseen" without an accepter, since all other
 * pending tickets have an accepter.
 */
export function markAsOlder(order: OrderIds) {
  if (!knownOrder(order.orderId).verdict) note(order, {verdict: 'unseen'});
}

/** True if the order is older than this device, and staff haven't been asked about its ticket yet. */
function isMarkedAsOlder(orderId: number): boolean {
  const {verdict, accepter} = knownOrder(orderId);
  return verdict === 'unseen' && !accepter;
}

/** True if staff at this device take care of the order's shop. */
export function isShopHandledHere({businessId, orderId}: OrderIds): boolean {
  // This device is new, and belongs to the branch that staff have opened.
  if (isMarkedAsOlder(orderId)) return getStore().getState().branch.id === businessId;
  return getDevicePlace(businessId, 'others') !== 'elsewhere';
}

/** Asks staff about the tickets of all orders that are older than this device, in one question. */
export async function askAboutOlderOrders(accepted: ListedOrder[]) {
  const isStillSignedIn = createSameUserCheck();
  const loaded: OrderDetail[] = [];
  const olderOrders = accepted.filter(({id}) => isMarkedAsOlder(id)).map(toOrderEvent);
  if (!olderOrders.some(isShopHandledHere)) return;
  for (const event of olderOrders) {
    const {orderId, businessId} = event;
    // Staff have chosen another branch for this device, so leave this order to its own terminals for good.
    if (!isShopHandledHere(event)) {
      note(event, {verdict: 'leave'});
      continue;
    }
    const userId = requireUserId(getStore().getState());
    // Unlike `loadOrder`, this doesn't store the order, which would show toasts about old payments.
    const [order] = await execPromise(withOrderTimeout(findOrderDetail({userId, businessId, orderId})));
    if (!isStillSignedIn()) return;
    // If the order can't be loaded, the next search tries again.
    if (order) loaded.push(order);
  }
  const ask = (order: OrderDetail) => {
    const accepter = inferAccepter(order, readAutoAcceptType(order.options?.autoAcceptType));
    return printTicketIfDue(accepter, idsOf(order), order, 'late');
  };
  await Promise.all(loaded.map(ask));
}
