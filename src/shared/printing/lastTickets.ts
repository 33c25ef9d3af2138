import * as v from '@badrap/valita';

import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {hasEqualContent} from '@/base/mergeChanges';
import {tryRead} from '@/base/shape';
import {storage} from '@/device/storage';
import {note} from '@/shared/orders/knownOrders';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import {idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import {readStoredOrderIds} from '@/shared/orders/savedProgress';
import {getStorage, saveStorage} from '@/store/deviceStorage';
import type {ListedOrder} from '@/store/listedOrder';
import {getPromotionItemMemo} from './printRows';

// Remembers, for each order, what its last kitchen ticket shows. If the order differs later, the kitchen gets another
// ticket. Only automatic tickets count, and tickets that staff have printed in their place: other prints may be for the
// customer or the rider. The device stores all this until the order has left the shop.

/** What the kitchen knows about an order by its last ticket. The keys are stored on devices. */
const LastTicket = v.object({
  /** The dishes on the last ticket, as `getDishesKey` returns them. */
  dishes: v.string(),
  /** The order's last status. PENDING_ADD (an addition waits for staff) only if the last ticket shows the addition. */
  status: v.string(),
  /**
   * The order's price in the lists while the kitchen is up to date. If a list shows another price, somebody has edited
   * the order. Missing after this device has sent an edit, since the response may get lost.
   */
  price: v.number().optional(),
  /**
   * Additions of the table without a ticket from this device: nobody can tell whether the kitchen knows them. Each
   * entry is the key of the whole order at that time, since a table may add the same dish twice.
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

type Memo = {memo?: string | null; memoOriginal?: string | null};

/** Returns the memo in the customer's language: the server adds a translation a moment later. */
const getOriginalMemo = ({memo, memoOriginal}: Memo) => memoOriginal || memo || '';

/**
 * Returns a text that is the same for two orders with the same dishes, options and memos. It leaves out the names of
 * dishes and groups, which change with the language, and the order of the rows.
 */
export function getDishesKey({items, structuredOrderItems, promotionItems, additionalItems}: OrderDetail): string {
  const quantities = new Map<string, number>();
  const add = (quantity: number, ...dish: unknown[]) => {
    const key = JSON.stringify(dish);
    quantities.set(key, (quantities.get(key) ?? 0) + quantity);
  };
  for (const item of items) add(item.quantity, item.menuItemGid || item.menuItemId, getOriginalMemo(item));
  for (const {options, ...item} of structuredOrderItems) {
    const choices = options.map(({name, values}) => [name, values.map(value => value.name)]);
    add(item.quantity, item.menuItemGid, getOriginalMemo(item), choices);
  }
  for (const {options, ...item} of promotionItems) {
    const choices = options.map(({id, values}) => [id, values.map(value => value.id)]);
    add(item.quantity, item.promotionId, getPromotionItemMemo(getOriginalMemo(item)), choices);
  }
  for (const {name, price} of additionalItems) add(1, name, price);
  return JSON.stringify([...quantities].sort());
}

/** True if the server still names the dishes of the last addition. After an edit it doesn't. */
const hasAddition = ({latestAddedItems, latestStructuredOrderItems}: OrderDetail) =>
  latestAddedItems.length > 0 || latestStructuredOrderItems.length > 0;

/** Returns the order's price. Until the customer has paid for an edit, the price from before the edit counts. */
const getPrice = ({id, totalPrice, updatePending}: OrderDetail) =>
  updatePending ? lastTickets.get(id)?.price : totalPrice;

/**
 * Remembers that the kitchen knows these dishes.
 * `shows`: "all" for a ticket of the whole order, "added" for a ticket of the addition alone. "nothing" without a ticket:
 * staff were asked whether one is missing, and take care of that.
 */
export function rememberTicket(order: OrderDetail, shows: 'all' | 'added' | 'nothing' = 'all') {
  const dishes = getDishesKey(order);
  let unprinted = lastTickets.get(order.id)?.unprinted ?? [];
  if (shows === 'all') unprinted = [];
  if (shows === 'added') unprinted = unprinted.filter(addition => addition !== dishes);
  void saveLastTicket(order.id, {dishes, status: order.orderStatus, price: getPrice(order), unprinted});
}

export const hasKitchenTicket = (orderId: number) => lastTickets.has(orderId);

/** True if a list shows another price than the kitchen's ticket: somebody has edited the order. */
export const isPrintedPriceOutdated = ({id, totalPrice}: ListedOrder) =>
  lastTickets.has(id) && lastTickets.get(id)?.price !== totalPrice;

/** True if changes of this order are printed. After an unprinted addition they aren't. */
export const printsChanges = (orderId: number) => lastTickets.get(orderId)?.unprinted.length === 0;

export const isPrintedTicketCurrent = (order: OrderDetail) => lastTickets.get(order.id)?.dishes === getDishesKey(order);

/** Call this before sending an edit: without a price, the order is loaded again, even if the response gets lost. */
export async function forgetPriceBeforeEdit(orderId: number): Promise<void> {
  const ticket = lastTickets.get(orderId);
  if (ticket) await saveLastTicket(orderId, {...ticket, price: undefined});
}

/** Compares an order from the server with its last ticket, and remembers additions that this device hasn't printed. */
export function noteUnprintedChanges(order: OrderDetail) {
  const {id, orderStatus} = order;
  const ticket = lastTickets.get(id);
  if (!ticket) return;
  if (hasLeftOrEnded(orderStatus)) return forgetTicket(id);

  const orderedDishes = getDishesKey(order);
  const isNewAddition = orderStatus === ORDER_STATUS.PENDING_ADD && ticket.status !== ORDER_STATUS.PENDING_ADD;
  // If staff have removed a dish and the table orders the dish again, the last ticket shows the same dishes. It still
  // doesn't show the addition.
  const dishes = isNewAddition && ticket.dishes === orderedDishes ? '' : ticket.dishes;
  const isPrinted = dishes === orderedDishes;

  const isUnprintedAddition = hasAddition(order) && !isPrinted && !ticket.unprinted.includes(orderedDishes);
  if (isUnprintedAddition) note(idsOf(order), {change: 'none until what a table has added has a ticket here'});
  const unprinted = isUnprintedAddition ? [...ticket.unprinted, orderedDishes] : ticket.unprinted;

  // While a change waits for its ticket, keep the old price: the lists then go on loading the order.
  const isWaitingForTicket = !isPrinted && unprinted.length === 0;
  const newTicket = {
    dishes,
    status: isNewAddition ? ticket.status : orderStatus,
    price: isWaitingForTicket ? ticket.price : getPrice(order),
    unprinted,
  };
  if (!hasEqualContent(newTicket, ticket)) void saveLastTicket(id, newTicket);
}
