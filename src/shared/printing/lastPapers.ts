import {mapOrderDetailToBff} from '@/shared/orders/mapOrderDetailToBff';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {rowsOf} from './printRows';

// What the kitchen has read of an order last, as far as this run of the app knows: only papers that came by themselves. What
// staff print may be for the customer, or the rider.

const papers = new Map<number, string>();

/** More than a terminal prints in a day. */
const MOST = 1000;

/** The dishes as they are printed: neither when, nor why, nor in which layout. */
export const dishesOf = (order: OrderDetail): string => JSON.stringify(rowsOf(mapOrderDetailToBff(order)));

export function rememberPaper(order: OrderDetail) {
  papers.delete(order.id);
  papers.set(order.id, dishesOf(order));
  const [oldest] = papers.keys();
  if (oldest !== undefined && papers.size > MOST) papers.delete(oldest);
}

export const isOnPaper = (order: OrderDetail) => papers.get(order.id) === dishesOf(order);

/**
 * Edits that got no answer, or that the end of the app has interrupted, by order, with the dishes that staff have known of
 * since. The server may still apply them when the ticket is out: the kitchen learns of it as soon as the order is loaded.
 */
export const unansweredEdits = new Map<number, string>();
