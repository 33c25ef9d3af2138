import * as v from '@badrap/valita';

import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {hasEqualContent} from '@/base/mergeChanges';
import {tryRead} from '@/base/shape';
import {storage} from '@/device/storage';
import {note} from '@/shared/orders/knownOrders';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import {isAcceptedByServer} from '@/shared/orders/orderKinds';
import {idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import {readStoredOrderIds} from '@/shared/orders/savedProgress';
import {getStorage, saveStorage} from '@/store/deviceStorage';
import type {ListedOrder} from '@/store/listedOrder';
import {getDishesKey, getDishesKeyBeforeAddition} from './dishesKey';

// Remembers which dishes of an order the kitchen knows from its last ticket. If the order has other dishes later, the
// kitchen gets another ticket.
// - Only automatic tickets count, and tickets that staff have printed in their place: other prints may be for the
//   customer or the rider.
// - The order lists have prices, but no dishes. So the price is remembered, too: if a list shows another price, the app
//   loads the order, and compares the dishes.
// - An addition is what a table has ordered later. If the server accepts the shop's orders, each device that has printed
//   the order also prints the addition. In other shops, another device may print it. If an addition has no ticket from
//   this device there, the device prints no edits of the order either: it can't tell them from the addition.

/** What the kitchen knows of an order. Devices store this until the order has left, so don't rename the fields. */
const LastTicket = v.object({
  /** The dishes that the kitchen knows, as `getDishesKey` returns them. */
  dishes: v.string(),
  /**
   * The order's status. Stays as it was before an addition until the addition is accepted or printed, so that the
   * addition counts as new until then.
   */
  status: v.string(),
  /** The price that the lists show if nobody has edited the order. Without it, the lists always load the order. */
  price: v.number().optional(),
  /**
   * The additions without a ticket from this device. Each entry has the dishes of the whole order after the addition,
   * since a table may add the same dish twice.
   */
  unprinted: v.array(v.string()),
});
type LastTicket = v.Infer<typeof LastTicket>;

const lastTickets = new Map<number, LastTicket>();

/** Change this prefix when you change `getDishesKey`. Otherwise the next start reprints all orders as "changed". */
const PREFIX = 'lastPapers/';

/** More orders than a terminal prints in a day. */
const MAX_TICKETS = 1000;

export function forgetTicket(orderId: number) {
  lastTickets.delete(orderId);
  fireAndForget(storage.removeItem(`${PREFIX}${orderId}`));
}

async function saveLastTicket(orderId: number, ticket: LastTicket) {
  lastTickets.set(orderId, ticket);
  const [oldest] = lastTickets.keys();
  if (oldest !== undefined && lastTickets.size > MAX_TICKETS) forgetTicket(oldest);
  const [, failure] = await execPromise(saveStorage(`${PREFIX}${orderId}`, ticket));
  // If the storage is full, delete the outdated entry. Otherwise the next start would read it.
  if (failure) await execPromise(storage.removeItem(`${PREFIX}${orderId}`));
}

let areLoaded = false;

/** Loads what earlier runs of the app have stored, and deletes the entries of orders that have left the shop. */
export async function loadLastTickets(isInShop: (orderId: number) => boolean): Promise<void> {
  if (areLoaded) return;
  areLoaded = true;
  const load = async (orderId: number) => {
    const ticket = tryRead(LastTicket, await getStorage(`${PREFIX}${orderId}`));
    // A ticket that was printed during this read is newer.
    if (lastTickets.has(orderId)) return;
    if (ticket && isInShop(orderId)) lastTickets.set(orderId, ticket);
    else forgetTicket(orderId);
  };
  // All at once, since missed tickets wait for this.
  await Promise.all((await readStoredOrderIds(PREFIX)).map(load));
}

/** True if the server still names the dishes of the last addition. After an edit it doesn't. */
const hasAddition = ({latestAddedItems, latestStructuredOrderItems}: OrderDetail) =>
  latestAddedItems.length > 0 || latestStructuredOrderItems.length > 0;

/** Returns the price to remember. While the customer has to pay for an edit, this is the price before the edit. */
const getPriceToRemember = ({id, totalPrice, updatePending}: OrderDetail) =>
  updatePending ? lastTickets.get(id)?.price : totalPrice;

/**
 * Remembers that the kitchen knows the present dishes of the order. `printed`: what this device has printed:
 * - "all": a ticket of the whole order.
 * - "added": a ticket of the last addition alone.
 * - "nothing": staff were asked whether there is a ticket, and print it by hand if it is missing.
 */
export function rememberTicket(order: OrderDetail, printed: 'all' | 'added' | 'nothing' = 'all') {
  const dishes = getDishesKey(order);
  let unprinted = lastTickets.get(order.id)?.unprinted ?? [];
  if (printed === 'all') unprinted = [];
  if (printed === 'added') unprinted = unprinted.filter(addition => addition !== dishes);
  void saveLastTicket(order.id, {dishes, status: order.orderStatus, price: getPriceToRemember(order), unprinted});
}

/** True if this device remembers a ticket of the order, even if it has only asked staff about the ticket. */
export const hasRememberedTicket = (orderId: number) => lastTickets.has(orderId);

/**
 * True if a list shows another price than the remembered one, or if none is remembered. Somebody may have edited the
 * order then, so load it to compare the dishes.
 */
export const mayBeEditedSinceTicket = ({id, totalPrice}: ListedOrder) =>
  lastTickets.has(id) && lastTickets.get(id)?.price !== totalPrice;

/** True if this device prints edits of the order: it remembers a ticket, and no addition lacks one. */
export const areEditsPrintedHere = (orderId: number) => lastTickets.get(orderId)?.unprinted.length === 0;

/** True if this device prints the additions to the order, whichever device accepts them. */
export const areAdditionsPrintedHere = (order: OrderDetail) => isAcceptedByServer(order) && lastTickets.has(order.id);

/** True if the kitchen knows all dishes of the order except those that the table has added last. */
export const isOnlyAdditionUnknown = (order: OrderDetail) =>
  hasAddition(order) && lastTickets.get(order.id)?.dishes === getDishesKeyBeforeAddition(order);

/** True if the kitchen knows the present dishes of the order. */
export const isPrintedTicketCurrent = (order: OrderDetail) => lastTickets.get(order.id)?.dishes === getDishesKey(order);

/**
 * Call this before sending an edit, in case its response gets lost. Without a remembered price, the lists load the
 * order again, and the edit is printed then.
 */
export async function forgetPriceBeforeEdit(orderId: number): Promise<void> {
  const ticket = lastTickets.get(orderId);
  if (ticket) await saveLastTicket(orderId, {...ticket, price: undefined});
}

/** Notes a new addition that the kitchen doesn't know. Returns all additions without a ticket from this device. */
function noteUnprintedAddition(order: OrderDetail, dishes: string, additionsWithoutTicket: string[]): string[] {
  if (!hasAddition(order) || additionsWithoutTicket.includes(dishes)) return additionsWithoutTicket;
  note(idsOf(order), {change: 'none until what a table has added has a ticket here'});
  return [...additionsWithoutTicket, dishes];
}

/** Returns what to remember of the ticket, now that the server has sent the order. */
function updateTicket(ticket: LastTicket, order: OrderDetail): LastTicket {
  const {orderStatus} = order;
  const presentDishes = getDishesKey(order);
  const isNewAddition = orderStatus === ORDER_STATUS.PENDING_ADD && ticket.status !== ORDER_STATUS.PENDING_ADD;
  const status = isNewAddition ? ticket.status : orderStatus;

  const isKnownToKitchen = ticket.dishes === presentDishes && !isNewAddition;
  if (isKnownToKitchen) return {...ticket, status, price: getPriceToRemember(order)};

  // The kitchen never knows a new addition, even if the ticket has the same dishes: staff may have removed a soup since
  // the ticket, and now the table orders a soup. Forget the ticket's dishes then, or they would seem to be current.
  const dishes = ticket.dishes === presentDishes ? '' : ticket.dishes;
  const unprinted = noteUnprintedAddition(order, presentDishes, ticket.unprinted);
  // An edit waits for its ticket, and so does an addition that this device prints. Keep the old price until then, so
  // that the lists go on loading the order.
  const isTicketDueHere = unprinted.length === 0 || isAcceptedByServer(order);
  return {dishes, status, price: isTicketDueHere ? ticket.price : getPriceToRemember(order), unprinted};
}

/** Call this with each order from the server. Remembers its price and status, and additions without a ticket. */
export function noteUnprintedChanges(order: OrderDetail) {
  const ticket = lastTickets.get(order.id);
  if (!ticket) return;
  if (hasLeftOrEnded(order.orderStatus)) return forgetTicket(order.id);
  const newTicket = updateTicket(ticket, order);
  if (!hasEqualContent(newTicket, ticket)) void saveLastTicket(order.id, newTicket);
}
