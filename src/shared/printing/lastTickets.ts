import * as v from '@badrap/valita';

import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {hasEqualContent} from '@/base/mergeChanges';
import {tryRead} from '@/base/shape';
import {storage} from '@/device/storage';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {readStoredOrderIds} from '@/shared/orders/savedProgress';
import {getStorage, saveStorage} from '@/store/deviceStorage';
import type {ListedOrder} from '@/store/listedOrder';
import {getChangedDishes, getDishesKey, getDishesKeyBeforeAddition, getDishNames} from './dishesKey';

// Remembers which dishes of an order the kitchen knows from its last ticket. If the order has other dishes later, the
// kitchen gets another ticket.
// - Only automatic tickets count, and tickets that staff have printed in their place: other prints may be for the
//   customer or the rider.
// - The order lists have prices, but no dishes. So the price is remembered, too: if a list shows another price, the app
//   loads the order, and compares the dishes.
// - An addition is what a table has ordered later. Each device that has printed the order also prints its additions and
//   edits, whichever device accepts or makes them.

/** What the kitchen knows of an order. Devices store this until the order has left, so don't rename the fields. */
const LastTicket = v.object({
  /** The dishes that the kitchen knows, as `getDishesKey` returns them. */
  dishes: v.string(),
  /**
   * Their names, from `getDishNames`. Missing if the kitchen may not know all these dishes, or if an older version of the
   * app has stored this.
   */
  names: v.record(v.string()).optional(),
  /**
   * The order's status. Stays as it was before an addition until the addition is accepted or printed, so that the
   * addition counts as new until then.
   */
  status: v.string(),
  /** The price that the lists show if nobody has edited the order. Without it, the lists always load the order. */
  price: v.number().optional(),
  /** This device hasn't printed the order. It has only printed an addition, or asked staff about the addition's ticket. */
  isFromElsewhere: v.boolean().optional(),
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

async function readStoredTickets() {
  const read = async (orderId: number) => {
    const ticket = tryRead(LastTicket, await getStorage(`${PREFIX}${orderId}`));
    // A ticket that was printed during this read is newer.
    if (ticket && !lastTickets.has(orderId)) lastTickets.set(orderId, ticket);
    return [orderId, ticket] as const;
  };
  // All at once, since missed tickets wait for this.
  return new Map(await Promise.all((await readStoredOrderIds(PREFIX)).map(read)));
}

let storedTickets: ReturnType<typeof readStoredTickets> | undefined;

/**
 * Loads what earlier runs of the app have stored. Call this at the start: if staff accept an addition before, this device
 * doesn't know that it has the order's ticket.
 */
export const loadLastTickets = () => (storedTickets ??= readStoredTickets());

/** Deletes what earlier runs have stored about orders that have left the shop. Only the first call does so. */
export async function forgetOldTickets(isInShop: (orderId: number) => boolean): Promise<void> {
  const tickets = await loadLastTickets();
  for (const [orderId, ticket] of tickets) {
    const isReplaced = lastTickets.get(orderId) !== ticket;
    const isWanted = ticket && isInShop(orderId);
    if (!isReplaced && !isWanted) forgetTicket(orderId);
  }
  tickets.clear();
}

/** True if the server still names the dishes of the last addition. After an edit it doesn't. */
const hasAddition = ({latestAddedItems, latestStructuredOrderItems}: OrderDetail) =>
  latestAddedItems.length > 0 || latestStructuredOrderItems.length > 0;

/** Returns the price to remember. While the customer has to pay for an edit, this is the price before the edit. */
const getPriceToRemember = ({id, totalPrice, updatePending}: OrderDetail) =>
  updatePending ? lastTickets.get(id)?.price : totalPrice;

/** True if this device remembers which dishes of the order the kitchen knows. */
export const hasRememberedTicket = (orderId: number) => lastTickets.has(orderId);

/**
 * True if this device has the order's ticket, and so also prints the order's additions and edits: it has printed the
 * order, or staff have closed the question about its ticket.
 */
export const isTicketFromHere = (orderId: number) =>
  lastTickets.has(orderId) && !lastTickets.get(orderId)?.isFromElsewhere;

function rememberDishes(order: OrderDetail, isFromElsewhere: boolean, names?: LastTicket['names']) {
  const {id, orderStatus: status} = order;
  const price = getPriceToRemember(order);
  void saveLastTicket(id, {dishes: getDishesKey(order), names, status, price, isFromElsewhere});
}

/**
 * Remembers that this device has the order's ticket, and that the kitchen knows its present dishes.
 * `isPrinted`: false if no ticket has come out: the printer has refused it, or staff print tickets by hand. Staff were
 * told then, but may not have printed it.
 */
export function rememberTicket(order: OrderDetail, isPrinted = true) {
  // If only the addition was printed, the kitchen may still not know the dishes of a refused ticket before.
  const isRestKnown = lastTickets.get(order.id)?.names !== undefined || !isOnlyAdditionUnknown(order);
  rememberDishes(order, false, isPrinted && isRestKnown ? getDishNames(order) : undefined);
}

/**
 * Remembers that this device has the order's ticket, since staff have closed the question about this ticket. `asked`: the
 * order as it was when staff were asked.
 */
export function rememberClosedQuestion(asked: OrderDetail) {
  // An addition that staff hadn't accepted yet isn't on the ticket.
  const isAdditionNew = asked.orderStatus === ORDER_STATUS.PENDING_ADD;
  const dishes = isAdditionNew ? getDishesKeyBeforeAddition(asked) : getDishesKey(asked);
  // This device may have printed an addition while the question was open.
  const known = lastTickets.get(asked.id) ?? {dishes, status: ORDER_STATUS.IN_PROGRESS};
  // Without a price, the lists load the order again. This prints what has changed since.
  void saveLastTicket(asked.id, {...known, price: undefined, isFromElsewhere: false});
}

/**
 * Remembers that the kitchen knows an addition, and so all present dishes of the order. If another device has printed
 * the order, the next additions are left to that device.
 */
export const rememberAddition = (order: OrderDetail) => rememberDishes(order, !isTicketFromHere(order.id));

/**
 * True if a list shows another price than the remembered one, or if none is remembered. Somebody may have edited the
 * order then, so load it to compare the dishes.
 */
export const mayBeEditedSinceTicket = ({id, totalPrice}: ListedOrder) =>
  lastTickets.has(id) && lastTickets.get(id)?.price !== totalPrice;

/** True if the kitchen knows all dishes of the order except those that the table has added last. */
export function isOnlyAdditionUnknown(order: OrderDetail): boolean {
  const {dishes} = lastTickets.get(order.id) ?? {};
  return hasAddition(order) && dishes === getDishesKeyBeforeAddition(order, dishes);
}

/** True if the kitchen knows the present dishes of the order. */
export const isPrintedTicketCurrent = (order: OrderDetail) => lastTickets.get(order.id)?.dishes === getDishesKey(order);

/** Returns the changes since the last ticket. Empty if the kitchen may not know all dishes from before. */
export function getChangesSinceTicket(order: OrderDetail) {
  const {dishes, names} = lastTickets.get(order.id) ?? {};
  return dishes && names ? getChangedDishes(dishes, names, order) : [];
}

/**
 * Call this before sending an edit, in case its response gets lost. Without a remembered price, the lists load the
 * order again, and the edit is printed then.
 */
export async function forgetPriceBeforeEdit(orderId: number): Promise<void> {
  const ticket = lastTickets.get(orderId);
  if (ticket) await saveLastTicket(orderId, {...ticket, price: undefined});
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
  // Keep the old price until the change is printed, so that the lists go on loading the order.
  return {...ticket, dishes, status};
}

/** Call this with each order from the server. Remembers its price and status, and that an addition is new. */
export function noteUnprintedChanges(order: OrderDetail) {
  const ticket = lastTickets.get(order.id);
  if (!ticket) return;
  if (hasLeftOrEnded(order.orderStatus)) return forgetTicket(order.id);
  const newTicket = updateTicket(ticket, order);
  if (!hasEqualContent(newTicket, ticket)) void saveLastTicket(order.id, newTicket);
}
