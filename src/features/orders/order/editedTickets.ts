import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {backgroundTimer} from '@/device/backgroundTimer';
import {fillMissingLists} from '@/shared/orders/fillMissingLists';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {
  forgetPriceBeforeEdit,
  getDishesKey,
  isPrintedPriceOutdated,
  isPrintedTicketCurrent,
  noteUnprintedChanges,
  printsChanges,
} from '@/shared/printing/lastPapers';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import type {RootState} from '@/store/types';
import {isFailed} from './operations/orderUpdatePending';
import {selectHasUnpaidEdit} from './state/orderUpdatePending';
import {printOrderChange} from './ticketDue';

// Staff may accept a new order to change it at once. Its ticket waits some minutes for the edit, so that the kitchen
// doesn't cook dishes that have run out. If the order changes after its ticket is printed, there is another ticket.

/** An edit for which the ticket of its order waits. */
type Edit = {
  /** Resolves when the ticket may be printed. */
  hold: Promise<void>;
  endHold: () => void;
  /** Once staff have sent the edit: the server's response, or the customer, who has to pay more. */
  waitsFor?: 'response' | 'payment';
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
  const edit = {hold, endHold};
  edits.set(orderId, edit);
  return edit;
}

/**
 * Keeps the order's ticket back, since staff are about to change the order. Resolves when the ticket may be printed.
 */
export const holdTicketUntilEdited = (orderId: number): Promise<void> => findOrStartEdit(orderId).hold;

/** Keeps the ticket of an order back whose edit is sent next, even if staff leave the editor before that. */
export function holdTicketForEdit(orderId: number): true {
  findOrStartEdit(orderId).waitsFor = 'response';
  return true;
}

/** Resolves when the order's ticket may be printed. Undefined if no edit holds it back. */
export const getTicketHold = (orderId: number) => edits.get(orderId)?.hold;

function finishEdit(orderId: number) {
  edits.get(orderId)?.endHold();
  edits.delete(orderId);
}

/** Lets the ticket be printed, since staff have left the editor. Does nothing if the edit is sent already. */
export function endEdit(orderId: number) {
  if (!edits.get(orderId)?.waitsFor) finishEdit(orderId);
}

/** Call this when the editor opens. Returns the function to call when it closes. */
export function beginEdit(orderId: number) {
  inEditor.add(orderId);
  return () => {
    inEditor.delete(orderId);
    endEdit(orderId);
  };
}

/** How many milliseconds the kitchen waits for a customer who has to pay more. */
const LONGEST_PAYMENT = 90_000;

/** True if a listed order may have been edited, so that its details have to be loaded. */
export const mayHaveChanged = (state: RootState, order: ListedOrder) =>
  selectHasUnpaidEdit(state, order.id) || isPrintedPriceOutdated(order);

/** Changed orders whose new ticket still waits for the printer. */
const printing = new Map<number, OrderDetail>();

async function tellKitchen(order: OrderDetail) {
  printing.set(order.id, order);
  await printOrderChange(order);
  if (printing.get(order.id) === order) printing.delete(order.id);
}

/** True if the kitchen has to learn that the order has changed, whoever has changed it. */
function isNewToKitchen(order: OrderDetail): boolean {
  const {id, updatePending} = order;
  // An edit that isn't paid yet changes nothing.
  if (updatePending || isFailed(order)) return false;
  const isJustPaid = selectHasUnpaidEdit(getStore().getState(), id);
  if (isJustPaid) return true;
  return printsChanges(id) && (printing.has(id) || !isPrintedTicketCurrent(order));
}

/** Call this with every order that comes from the server: prints what the kitchen doesn't know yet. */
export function followEdits(order: OrderDetail) {
  noteUnprintedChanges(order);
  const edit = edits.get(order.id);
  if (edit) followPayment(order, edit);
  if (isNewToKitchen(order)) fireAndForget(tellKitchen(order));
}

function followPayment(order: OrderDetail, edit: Edit) {
  if (edit.waitsFor === 'response') return;
  if (order.updatePending) holdUntilPaid(order, edit);
  else if (edit.waitsFor === 'payment') finishEdit(order.id);
}

/**
 * Keeps the ticket back until the customer has paid for the edit, or `LONGEST_PAYMENT` is over, or the payment fails.
 */
function holdUntilPaid(order: OrderDetail, edit: Edit) {
  if (edit.waitsFor !== 'payment') {
    edit.waitsFor = 'payment';
    backgroundTimer.setTimeout(edit.endHold, LONGEST_PAYMENT);
  }
  // Don't finish the edit: the customer may still pay in another way.
  if (isFailed(order)) edit.endHold();
}

/**
 * Sends an edit with `send`, and keeps the order's ticket back until the result. `before`: the order as staff know it.
 */
export async function sendEdited(before: OrderDetail, send: () => Promise<OrderDetail | null>) {
  const {id} = before;
  const edit = edits.get(id);
  if (edit) edit.waitsFor = 'response';
  await forgetPriceBeforeEdit(id);
  const [order, failure] = await execPromise(send());
  if (edit && order?.updatePending) {
    holdUntilPaid(order, edit);
  } else if (edit) {
    edit.waitsFor = undefined;
    // After a failure, staff may try again while the editor is open.
    if (order || !inEditor.has(id)) finishEdit(id);
  }
  if (order && !order.updatePending) {
    // Don't compare with the last ticket, which this device may not know: it may show the order from before the edit.
    const saved = fillMissingLists(order);
    if (getDishesKey(saved) !== getDishesKey(before)) fireAndForget(tellKitchen(saved));
  }
  if (failure) throw failure;
  return order ?? null;
}
