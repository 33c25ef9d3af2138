import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {backgroundTimer} from '@/device/backgroundTimer';
import {fillMissingLists} from '@/shared/orders/fillMissingLists';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getDishesKey} from '@/shared/printing/dishesKey';
import {
  forgetPriceBeforeEdit,
  hasRememberedTicket,
  isPrintedTicketCurrent,
  mayBeEditedSinceTicket,
  noteUnprintedChanges,
} from '@/shared/printing/lastTickets';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import type {RootState} from '@/store/types';
import {printOrderChange} from './furtherTickets';
import {hasPaymentFailed} from './operations/orderUpdatePending';
import {selectHasUnpaidEdit} from './state/orderUpdatePending';

// Staff may accept a new order to change it at once. Its ticket waits some minutes for the edit, so that the kitchen
// doesn't cook dishes that have run out. If the order changes after its ticket is printed, there is another ticket.

/** An edit for which the ticket of its order waits. */
type Edit = {
  /** Resolves when the ticket may be printed. */
  hold: Promise<void>;
  endHold: () => void;
  /**
   * The step that the ticket waits for: first "staff" in the editor, then the "response" to the edit, and then the
   * "payment" if the customer has to pay more. After a failed edit, it waits for staff again while the editor is open.
   */
  waitsFor: 'staff' | 'response' | 'payment';
};

/** By order id. */
const edits = new Map<number, Edit>();

/** The orders whose editor is open, maybe below other pages. Staff may come back there and send the edit again. */
const inEditor = new Set<number>();

function findOrStartEdit(orderId: number): Edit {
  const known = edits.get(orderId);
  if (known) return known;
  let endHold = () => {};
  const hold = new Promise<void>(resolve => (endHold = resolve));
  const edit: Edit = {hold, endHold, waitsFor: 'staff'};
  edits.set(orderId, edit);
  return edit;
}

/**
 * Keeps the order's ticket back, since staff are about to change the order. Resolves when the ticket may be printed.
 */
export const holdTicketUntilEdited = (orderId: number): Promise<void> => findOrStartEdit(orderId).hold;

/**
 * Keeps the order's ticket back until the response to the edit that is about to be sent, even if staff leave the editor
 * before.
 */
export function holdTicketUntilResponse(orderId: number) {
  findOrStartEdit(orderId).waitsFor = 'response';
}

/** Resolves when the order's ticket may be printed. Undefined if no edit holds it back. */
export const getTicketHold = (orderId: number) => edits.get(orderId)?.hold;

/** Lets the order's ticket be printed, and forgets the edit. */
function releaseTicketHold(orderId: number) {
  edits.get(orderId)?.endHold();
  edits.delete(orderId);
}

/** Lets the ticket be printed, since staff have left the editor. Does nothing if the edit is sent already. */
export function endEdit(orderId: number) {
  if (edits.get(orderId)?.waitsFor === 'staff') releaseTicketHold(orderId);
}

/** Call this when the editor opens. Returns the function to call when it closes. */
export function beginEdit(orderId: number) {
  inEditor.add(orderId);
  return () => {
    inEditor.delete(orderId);
    endEdit(orderId);
  };
}

/** The kitchen waits so long for a customer who has to pay more. */
const MAX_PAYMENT_MS = 90_000;

/** True if a listed order may have been edited, so that its details have to be loaded. */
export const mayHaveBeenEdited = (state: RootState, order: ListedOrder) =>
  selectHasUnpaidEdit(state, order.id) || mayBeEditedSinceTicket(order);

/** Changed orders whose new ticket still waits for the printer. */
const printing = new Map<number, OrderDetail>();

async function printChanged(order: OrderDetail) {
  printing.set(order.id, order);
  await printOrderChange(order);
  if (printing.get(order.id) === order) printing.delete(order.id);
}

/** True if the kitchen has to learn of a change of the order, whoever has made it. */
function mustPrintChange(order: OrderDetail): boolean {
  const {id, updatePending} = order;
  // An edit that isn't paid yet changes nothing.
  if (updatePending || hasPaymentFailed(order)) return false;
  // The store still has the edit as unpaid, but `order` is newer.
  const isJustPaid = selectHasUnpaidEdit(getStore().getState(), id);
  if (isJustPaid) return true;
  return hasRememberedTicket(id) && (printing.has(id) || !isPrintedTicketCurrent(order));
}

/** Prints the order again if it was edited. Call this with every order from the server. */
export function printIfEdited(order: OrderDetail) {
  noteUnprintedChanges(order);
  const edit = edits.get(order.id);
  if (edit) followPayment(order, edit);
  if (mustPrintChange(order)) fireAndForget(printChanged(order));
}

function followPayment(order: OrderDetail, edit: Edit) {
  if (edit.waitsFor === 'response') return;
  if (order.updatePending) holdUntilPaid(order, edit);
  else if (edit.waitsFor === 'payment') releaseTicketHold(order.id);
}

/**
 * Keeps the ticket back until the customer has paid for the edit, or `MAX_PAYMENT_MS` is over, or the payment fails.
 */
function holdUntilPaid(order: OrderDetail, edit: Edit) {
  if (edit.waitsFor !== 'payment') {
    edit.waitsFor = 'payment';
    backgroundTimer.setTimeout(edit.endHold, MAX_PAYMENT_MS);
  }
  // Print now, but keep the edit: the customer may still pay in another way.
  if (hasPaymentFailed(order)) edit.endHold();
}

/** Call this after the response to an edit. `order`: missing if the edit has failed, or is only applied later. */
function followResponse(orderId: number, edit: Edit, order?: OrderDetail | null) {
  if (order?.updatePending) {
    holdUntilPaid(order, edit);
    return;
  }
  const mayStaffTryAgain = !order && inEditor.has(orderId);
  if (mayStaffTryAgain) edit.waitsFor = 'staff';
  else releaseTicketHold(orderId);
}

/**
 * Sends an edit with `send`, and keeps the order's ticket back until the result. `before`: the order as staff know it.
 */
export async function sendHoldingTicket(before: OrderDetail, send: () => Promise<OrderDetail | null>) {
  const {id} = before;
  const edit = edits.get(id);
  if (edit) edit.waitsFor = 'response';
  // The lists then load the order again, and print the edit even if the response gets lost.
  await forgetPriceBeforeEdit(id);
  const [order, failure] = await execPromise(send());
  if (edit) followResponse(id, edit, order);
  if (order && !order.updatePending) {
    // Compare the dishes with those from before the edit, since this device may not know what the last ticket shows.
    const edited = fillMissingLists(order);
    if (getDishesKey(edited) !== getDishesKey(before)) fireAndForget(printChanged(edited));
  }
  if (failure) throw failure;
  return order ?? null;
}
