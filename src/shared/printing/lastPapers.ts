import {ORDER_STATUS} from '@/base/constants/orders';
import {mapOrderDetailToBff} from '@/shared/orders/mapOrderDetailToBff';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {keepEdit, openEdit} from './openEdits';
import {rowsOf} from './printRows';

// What the kitchen has read of an order last, as far as this run of the app knows: only papers that came by themselves, or
// that staff have printed in their place. What else they print may be for the customer, or the rider.

/** `status`: of the order, but for what a table has added since. */
type Paper = {dishes: string; status: string};

const papers = new Map<number, Paper>();

/** More than a terminal prints in a day. */
const MOST = 1000;

/** The dishes as they are printed: neither when, nor why, nor in which layout. */
export const dishesOf = (order: OrderDetail): string => JSON.stringify(rowsOf(mapOrderDetailToBff(order)));

export function rememberPaper(order: OrderDetail) {
  papers.delete(order.id);
  papers.set(order.id, {dishes: dishesOf(order), status: order.orderStatus});
  if (openEdit(order.id) !== undefined) void keepEdit(order.id, dishesOf(order));
  const [oldest] = papers.keys();
  if (oldest !== undefined && papers.size > MOST) papers.delete(oldest);
}

export const isOnPaper = (order: OrderDetail) => papers.get(order.id)?.dishes === dishesOf(order);

/**
 * Takes note of every order that comes from the server. A paper tells nothing of what a table has added since, though it
 * shows the same dishes: staff have taken one off, here or on a phone, and the table orders it again.
 */
export function followPaper(order: OrderDetail) {
  const paper = papers.get(order.id);
  if (!paper) return;
  const isNewlyAdded = order.orderStatus === ORDER_STATUS.PENDING_ADD && paper.status !== ORDER_STATUS.PENDING_ADD;
  if (!isNewlyAdded) paper.status = order.orderStatus;
  else if (isOnPaper(order)) papers.delete(order.id);
}
