import {ORDER_STATUS} from '@/base/constants/orders';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {ListedOrder} from '@/store/listedOrder';
import {keepEdit, openEdit} from './openEdits';
import {getPromotionItemMemo} from './printRows';

// What the kitchen has read of an order last, as far as this run of the app knows: only papers that came by themselves, or
// that staff have printed in their place. What else they print may be for the customer, or the rider.

type Paper = {
  dishes: string;
  /** Of the order, but for what a table has added since. */
  status: string;
  /** Of the order, as it was last loaded. */
  price: number;
  /** A table has added something: that comes out alone, where staff accept it, and nobody can tell what the kitchen has. */
  hasAdded: boolean;
};

const papers = new Map<number, Paper>();

/** More than a terminal prints in a day. */
const MOST = 1000;

type Written = {memo?: string | null; memoOriginal?: string | null};

/** In the customer's words, which are translated a moment later. */
const wordsOf = ({memo, memoOriginal}: Written) => memoOriginal || memo || '';

/**
 * What is ordered, by the keys that edits send. Names, prices and groups may be others from one answer to the next, as in
 * another language: the kitchen has read of the same dishes.
 */
export const dishesOf = ({items, structuredOrderItems, promotionItems, additionalItems}: OrderDetail): string =>
  JSON.stringify([
    items.map(item => [item.menuItemGid || item.menuItemId, item.quantity, wordsOf(item)]),
    structuredOrderItems.map(({options, ...item}) => [
      item.menuItemGid,
      item.quantity,
      wordsOf(item),
      options.map(({name, values}) => [name, values.map(value => value.name)]),
    ]),
    promotionItems.map(({options, ...item}) => [
      item.promotionId,
      item.quantity,
      getPromotionItemMemo(wordsOf(item)),
      options.map(({id, values}) => [id, values.map(value => value.id)]),
    ]),
    additionalItems.map(({name, price}) => [name, price]),
  ]);

const hasAdded = ({latestAddedItems, latestStructuredOrderItems}: OrderDetail) =>
  latestAddedItems.length > 0 || latestStructuredOrderItems.length > 0;

export function rememberPaper(order: OrderDetail) {
  const {id, orderStatus: status, totalPrice: price} = order;
  const dishes = dishesOf(order);
  papers.delete(id);
  papers.set(id, {dishes, status, price, hasAdded: hasAdded(order)});
  if (openEdit(id) !== undefined) void keepEdit(id, dishes);
  const [oldest] = papers.keys();
  if (oldest !== undefined && papers.size > MOST) papers.delete(oldest);
}

export const hasPaper = (orderId: number) => papers.has(orderId);

/** Whether a list tells of another price: somebody has edited the order, of which nothing told this device. */
export const hasOtherPrice = ({id, totalPrice}: ListedOrder) => (papers.get(id)?.price ?? totalPrice) !== totalPrice;

/** Whether the kitchen is to read of what has changed since. */
export const isFollowed = (orderId: number) => papers.get(orderId)?.hasAdded === false;

export const isOnPaper = (order: OrderDetail) => papers.get(order.id)?.dishes === dishesOf(order);

/**
 * Takes note of every order that comes from the server. A paper tells nothing of what a table has added since, though it
 * shows the same dishes: staff have taken one off, here or on a phone, and the table orders it again.
 */
export function followPaper(order: OrderDetail) {
  const paper = papers.get(order.id);
  if (!paper) return;
  paper.price = order.totalPrice;
  paper.hasAdded ||= hasAdded(order);
  const isNewlyAdded = order.orderStatus === ORDER_STATUS.PENDING_ADD && paper.status !== ORDER_STATUS.PENDING_ADD;
  if (!isNewlyAdded) paper.status = order.orderStatus;
  else if (isOnPaper(order)) papers.delete(order.id);
}
