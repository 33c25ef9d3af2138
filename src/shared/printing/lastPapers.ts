import {mapOrderDetailToBff} from '@/shared/orders/mapOrderDetailToBff';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {keepEdit, openEdit} from './openEdits';
import {rowsOf} from './printRows';

// What the kitchen has read of an order last, as far as this run of the app knows: only papers that came by themselves, or
// that staff have printed in their place. What else they print may be for the customer, or the rider.

const papers = new Map<number, string>();

/** More than a terminal prints in a day. */
const MOST = 1000;

/** The dishes as they are printed: neither when, nor why, nor in which layout. */
export const dishesOf = (order: OrderDetail): string => JSON.stringify(rowsOf(mapOrderDetailToBff(order)));

export function rememberPaper(order: OrderDetail) {
  papers.delete(order.id);
  papers.set(order.id, dishesOf(order));
  if (openEdit(order.id) !== undefined) void keepEdit(order.id, dishesOf(order));
  const [oldest] = papers.keys();
  if (oldest !== undefined && papers.size > MOST) papers.delete(oldest);
}

export const isOnPaper = (order: OrderDetail) => papers.get(order.id) === dishesOf(order);
