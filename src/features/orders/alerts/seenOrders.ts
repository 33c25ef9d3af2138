import {isSignedIn} from '@/features/orders/order/businessOfOrder';
import {isTerminalBranchKnown} from '@/features/orders/order/terminalPlace';
import {type SeenOrders, saveSeenOrders} from '@/shared/orders/savedSeenOrders';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import {isTestMode, LONG_AGO_MS} from './orderSearch';

// Which accepted orders the searches for missed orders have seen. An order that no earlier search has seen is missed.

/**
 * The orders and shops that the searches so far have seen. Undefined before the first search. Saved for the next start.
 */
let newestSeen: SeenOrders | undefined;

export const getNewestSeen = () => newestSeen;

let signedInAt: number | undefined;

/** Call this after each change of the store. After a sign-out, forgets what the searches have seen. */
export function followSession() {
  signedInAt = isSignedIn() ? (signedInAt ?? Date.now()) : undefined;
  if (!signedInAt) newestSeen = undefined;
}

/** If this device is new to a shop, orders that were accepted earlier than this may be cooked already. */
const RECENT_MS = 2 * 60_000;

const getMsSinceAccepted = ({acceptedTime}: ListedOrder) => Date.now() - (acceptedTime ?? 0);

/**
 * Compares an accepted order with what earlier searches have seen:
 * - "missed": this device has to catch up on the order.
 * - "older than device": the order was accepted before anybody used this device, so there may be a ticket.
 * - "handled": an earlier search has seen the order, or it is left to the devices that its shop had before.
 */
export function compareWithSeen(order: ListedOrder, {businessIds, orderIds}: SeenOrders) {
  const isShopSeen = businessIds?.has(order.business?.id ?? 0) ?? true;
  if (isShopSeen) return orderIds.has(order.id) ? 'handled' : 'missed';
  const msSinceAccepted = getMsSinceAccepted(order);
  if (msSinceAccepted < RECENT_MS) return 'missed';
  // If the device knows its branch, it has been in use before, and only the shop is new to it.
  const isNewDevice = !isTerminalBranchKnown() && !isTestMode();
  return isNewDevice && msSinceAccepted < LONG_AGO_MS ? 'older than device' : 'handled';
}

/**
 * True if a missed order may be cooked: it was accepted hours ago, or some minutes before this user took the device
 * over from another user.
 */
export function mayBeCooked(order: ListedOrder, {isOfOtherUser}: SeenOrders): boolean {
  if (getMsSinceAccepted(order) > LONG_AGO_MS) return true;
  const ageAtSignIn = (signedInAt ?? Date.now()) - (order.acceptedTime ?? 0);
  return Boolean(isOfOtherUser) && ageAtSignIn >= RECENT_MS;
}

/**
 * How many orders to remember that earlier searches have seen, but that are not in the list now. In test mode, the list
 * leaves out all real orders. After it, they are in the list again.
 */
const MAX_UNLISTED = 1000;

/** Adds the orders and shops of a search to what earlier searches have seen. Returns both together. */
export function addSeen(seenBefore: SeenOrders, listed: ReadonlySet<number>): SeenOrders {
  const earlier = [...seenBefore.orderIds].filter(id => !listed.has(id)).slice(-MAX_UNLISTED);
  const orderIds = new Set([...earlier, ...listed]);
  const businessIds = new Set(businessSelectors.allBusinessList(getStore().getState()).map(({id}) => id));
  // In test mode the search has seen no real orders of these shops.
  newestSeen = isTestMode() ? {...seenBefore, orderIds} : {businessIds, orderIds};
  return newestSeen;
}

/** Makes the next search find the order again. */
export const forgetSeen = (orderId: number) => newestSeen?.orderIds.delete(orderId);

let allWork: Promise<unknown> = Promise.resolve();

/** Saves what a search has seen, after all its work: if the app ends before, its next start finds the same orders. */
export async function saveSeenAfter(work: (Promise<unknown> | undefined)[], seen: SeenOrders) {
  allWork = Promise.allSettled([allWork, ...work]);
  await allWork;
  if (seen === newestSeen) await saveSeenOrders(seen);
}
