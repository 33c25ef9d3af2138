import {execPromise} from '@/base/execPromise';
import {idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import {wholeOrder} from '@/shared/orders/wholeOrder';
import {PrintBy} from '@/shared/printing/orderPrinter';
import {isPrintedOrder} from '@/shared/printing/printedOrders';
import {printByHand} from '@/shared/printing/printTicket';

// Staff accept a new order and change it at once. Its ticket waits until the edit is saved or given up: the kitchen would
// cook the dishes that have run out. It waits no longer than some minutes, since an editor laid aside would hide the order.

const waiting = new Map<number, () => void>();

export const untilEdited = (orderId: number) => new Promise<void>(resolve => waiting.set(orderId, resolve));

/** The editor has closed, whatever came of the edit. */
export function endEdit(orderId: number) {
  waiting.get(orderId)?.();
  waiting.delete(orderId);
}

/**
 * The edit is saved, wherever staff go from there. Where the ticket could wait no longer, the kitchen gets a second one,
 * which says that the order has changed. What the customer still has to pay for changes nothing yet.
 */
export async function endSavedEdit(order: OrderDetail) {
  const isLate = waiting.has(order.id) && !order.updatePending && (await isPrintedOrder(order.id, {}));
  endEdit(order.id);
  if (isLate) await execPromise(printByHand({...idsOf(order), order: wholeOrder(order), printBy: PrintBy.Edit}));
}
