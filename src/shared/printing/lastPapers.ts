import * as v from '@badrap/valita';

import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {isSame} from '@/base/mergeChanges';
import {tryRead} from '@/base/shape';
import {storage} from '@/device/storage';
import {note} from '@/shared/orders/knownOrders';
import {notedIds} from '@/shared/orders/notedOrders';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import {idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import {getStorage, saveStorage} from '@/store/deviceStorage';
import type {ListedOrder} from '@/store/listedOrder';
import {getPromotionItemMemo} from './printRows';

// What the kitchen has read of an order last: only papers that came by themselves, or that staff have printed in their place.
// What else they print may be for the customer, or the rider. The device remembers it until the order has left.

const Paper = v.object({
  dishes: v.string(),
  /** Of the order, but for what a table has added since. */
  status: v.string(),
  /** As a list tells it while nothing is new to the kitchen. Missing once an edit is sent here, whose answer may get lost. */
  price: v.number().optional(),
  /**
   * What a table has added without a ticket here, each round by the whole order, since it may add the same again: nobody can
   * tell what the kitchen has.
   */
  unprinted: v.array(v.string()),
});
type Paper = v.Infer<typeof Paper>;

const papers = new Map<number, Paper>();

/** Whoever changes what `getDishesKey` gives changes this, too: else each order under way is printed as changed after that update. */
const PREFIX = 'lastPapers/';

/** More than a terminal prints in a day. */
const MOST = 1000;

export function forgetPaper(orderId: number) {
  papers.delete(orderId);
  fireAndForget(storage.removeItem(`${PREFIX}${orderId}`));
}

async function keepPaper(orderId: number, paper: Paper) {
  papers.set(orderId, paper);
  const [oldest] = papers.keys();
  if (oldest !== undefined && papers.size > MOST) forgetPaper(oldest);
  const [, failure] = await execPromise(saveStorage(`${PREFIX}${orderId}`, paper));
  // The device is full. The next start would go by what the kitchen has read before.
  if (failure) await execPromise(storage.removeItem(`${PREFIX}${orderId}`));
}

let isRecalled = false;

/** What earlier runs of the app have left. `isCooked`: others need nobody any more. */
export async function recallPapers(isCooked: (orderId: number) => boolean): Promise<void> {
  if (isRecalled) return;
  isRecalled = true;
  const recall = async (orderId: number) => {
    const paper = tryRead(Paper, await getStorage(`${PREFIX}${orderId}`));
    // The printer may be quicker.
    if (papers.has(orderId)) return;
    if (paper && isCooked(orderId)) papers.set(orderId, paper);
    else forgetPaper(orderId);
  };
  // Missed tickets wait for it.
  await Promise.all((await notedIds(PREFIX)).map(recall));
}

type Written = {memo?: string | null; memoOriginal?: string | null};

/** In the customer's words, which are translated a moment later. */
const wordsOf = ({memo, memoOriginal}: Written) => memoOriginal || memo || '';

/**
 * What is ordered, by the keys that edits send. Names, prices and groups may be others from one answer to the next, as in
 * another language, and so may the rows: the kitchen has read of the same dishes.
 */
export function getDishesKey({items, structuredOrderItems, promotionItems, additionalItems}: OrderDetail): string {
  const quantities = new Map<string, number>();
  const add = (quantity: number, ...dish: unknown[]) => {
    const key = JSON.stringify(dish);
    quantities.set(key, (quantities.get(key) ?? 0) + quantity);
  };
  for (const item of items) add(item.quantity, item.menuItemGid || item.menuItemId, wordsOf(item));
  for (const {options, ...item} of structuredOrderItems) {
    const choices = options.map(({name, values}) => [name, values.map(value => value.name)]);
    add(item.quantity, item.menuItemGid, wordsOf(item), choices);
  }
  for (const {options, ...item} of promotionItems) {
    const choices = options.map(({id, values}) => [id, values.map(value => value.id)]);
    add(item.quantity, item.promotionId, getPromotionItemMemo(wordsOf(item)), choices);
  }
  for (const {name, price} of additionalItems) add(1, name, price);
  return JSON.stringify([...quantities].sort());
}

/** Not once somebody has edited the order since. */
const hasAdded = ({latestAddedItems, latestStructuredOrderItems}: OrderDetail) =>
  latestAddedItems.length > 0 || latestStructuredOrderItems.length > 0;

const priceOf = ({id, totalPrice, updatePending}: OrderDetail) => (updatePending ? papers.get(id)?.price : totalPrice);

/** `shows`: of the order. "nothing" where staff have read that a ticket may be missing, and see to it. */
export function rememberPaper(order: OrderDetail, shows: 'all' | 'added' | 'nothing' = 'all') {
  const {unprinted = []} = papers.get(order.id) ?? {};
  const dishes = getDishesKey(order);
  const left = {all: [], added: unprinted.filter(round => round !== dishes), nothing: unprinted};
  void keepPaper(order.id, {dishes, status: order.orderStatus, price: priceOf(order), unprinted: left[shows]});
}

export const hasKitchenTicket = (orderId: number) => papers.has(orderId);

/** Whether a list tells of another price: somebody has edited the order, of which nothing told this device. */
export const isPrintedPriceOutdated = ({id, totalPrice}: ListedOrder) =>
  papers.has(id) && papers.get(id)?.price !== totalPrice;

/** Whether the kitchen is to read of what has changed since. */
export const printsChanges = (orderId: number) => papers.get(orderId)?.unprinted.length === 0;

export const isPrintedTicketCurrent = (order: OrderDetail) => papers.get(order.id)?.dishes === getDishesKey(order);

/** An edit is sent, whose answer may get lost: the order is loaded once more, whatever its price is. */
export async function doubtPaper(orderId: number): Promise<void> {
  const paper = papers.get(orderId);
  if (paper) await keepPaper(orderId, {...paper, price: undefined});
}

/**
 * Takes note of every order that comes from the server. A paper tells nothing of what a table has added since, though it
 * shows the same dishes: staff have taken one off, here or on a phone, and the table orders it again.
 */
export function noteUnprintedChanges(order: OrderDetail) {
  const {id, orderStatus} = order;
  const paper = papers.get(id);
  if (!paper) return;
  if (hasLeftOrEnded(orderStatus)) return forgetPaper(id);
  const {unprinted, status} = paper;
  const isNewlyAdded = orderStatus === ORDER_STATUS.PENDING_ADD && status !== ORDER_STATUS.PENDING_ADD;
  const now = getDishesKey(order);
  const dishes = isNewlyAdded && paper.dishes === now ? '' : paper.dishes;
  const isAsRead = dishes === now;
  const isUnprinted = hasAdded(order) && !isAsRead && !unprinted.includes(now);
  if (isUnprinted) note(idsOf(order), {change: 'none until what a table has added has a ticket here'});
  const left = isUnprinted ? [...unprinted, now] : unprinted;
  // Until its ticket is out, a change stays news.
  const price = isAsRead || left.length > 0 ? priceOf(order) : paper.price;
  const news = {dishes, status: isNewlyAdded ? status : orderStatus, price, unprinted: left};
  if (!isSame(news, paper)) void keepPaper(id, news);
}
