import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {backgroundTimer} from '@/device/backgroundTimer';
import {fillMissingLists} from '@/shared/orders/fillMissingLists';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {
  doubtPaper,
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

// Staff accept a new order and change it at once. Its ticket waits for what comes of the edit: the kitchen would cook the
// dishes that have run out. It waits no longer than some minutes, since an editor laid aside would hide the order. Where the
// ticket is out by then, and shows something else, the kitchen gets a second one, which says that the order has changed.

type Edit = {
  /** Ends when the kitchen may have the ticket. */
  end: Promise<void>;
  release: () => void;
  /** What an edit that was sent waits for. */
  awaited?: 'answer' | 'payment';
};

const edits = new Map<number, Edit>();

/** The orders whose editor is open, be it under other pages: staff may come back, and try once more. */
const inEditor = new Set<number>();

/** For an order that staff change while its ticket is due, or just out. Ends when the kitchen may have it. */
export function holdTicketUntilEdited(orderId: number): Promise<void> {
  const known = edits.get(orderId);
  if (known) return known.end;
  let release = () => {};
  const end = new Promise<void>(resolve => (release = resolve));
  edits.set(orderId, {end, release});
  return end;
}

/** The order is accepted, and its edit sent next: the ticket waits for that, though staff may have left the editor by now. */
export function awaitEdit(orderId: number): true {
  void holdTicketUntilEdited(orderId);
  Object.assign(edits.get(orderId) ?? {}, {awaited: 'answer'});
  return true;
}

/** Missing where nobody changes the order here. */
export const getTicketHold = (orderId: number) => edits.get(orderId)?.end;

function release(orderId: number) {
  edits.get(orderId)?.release();
  edits.delete(orderId);
}

/** Nobody edits the order any more. What was sent has its outcome all the same. */
export function endEdit(orderId: number) {
  if (!edits.get(orderId)?.awaited) release(orderId);
}

/** The editor has opened. Gives what closes it. */
export function beginEdit(orderId: number) {
  inEditor.add(orderId);
  return () => {
    inEditor.delete(orderId);
    endEdit(orderId);
  };
}

/** How long the kitchen waits for a customer who has to pay more. */
const LONGEST_PAYMENT = 90_000;

/** For an order as a list has it: by another price it tells of an edit of which nothing else has told here. */
export const mayHaveChanged = (state: RootState, order: ListedOrder) =>
  selectHasUnpaidEdit(state, order.id) || isPrintedPriceOutdated(order);

/** Tickets of changes that still wait for the printer, which may be at something else. */
const coming = new Map<number, OrderDetail>();

async function tellKitchen(order: OrderDetail) {
  coming.set(order.id, order);
  await printOrderChange(order);
  if (coming.get(order.id) === order) coming.delete(order.id);
}

/** Whether the kitchen has to learn of what somebody has changed: wherever the first ticket came out, and whoever did it. */
function isNewToKitchen(order: OrderDetail): boolean {
  const {id, updatePending} = order;
  if (updatePending || isFailed(order)) return false;
  // The customer has just paid for what staff have changed here, whatever the kitchen has read before.
  if (selectHasUnpaidEdit(getStore().getState(), id)) return true;
  return printsChanges(id) && (coming.has(id) || !isPrintedTicketCurrent(order));
}

/** Takes note of every order that comes from the server. */
export function followEdits(order: OrderDetail) {
  noteUnprintedChanges(order);
  const edit = edits.get(order.id);
  if (edit) followPayment(order, edit);
  if (isNewToKitchen(order)) fireAndForget(tellKitchen(order));
}

/** What the customer has to pay for first changes nothing until then. */
function followPayment(order: OrderDetail, edit: Edit) {
  if (edit.awaited === 'answer') return;
  if (order.updatePending && !edit.awaited) {
    edit.awaited = 'payment';
    backgroundTimer.setTimeout(edit.release, LONGEST_PAYMENT);
  }
  // The customer may still pay in another way.
  if (order.updatePending && isFailed(order)) edit.release();
  else if (!order.updatePending && edit.awaited) release(order.id);
}

/** Sends an edit. Its ticket waits for what comes of it, wherever staff go meanwhile. `before`: as they know the order. */
export async function sendEdited(before: OrderDetail, send: () => Promise<OrderDetail | null>) {
  const {id} = before;
  const edit = edits.get(id);
  if (edit) edit.awaited = 'answer';
  await doubtPaper(id);
  const [order, failure] = await execPromise(send());
  if (edit) {
    edit.awaited = undefined;
    if (order) followPayment(order, edit);
    if (order ? !edit.awaited : !inEditor.has(id)) release(id);
  }
  if (order && !order.updatePending) {
    // Also where nobody can tell what the kitchen has: a ticket may show the order as staff knew it before.
    const saved = fillMissingLists(order);
    if (getDishesKey(saved) !== getDishesKey(before)) fireAndForget(tellKitchen(saved));
  }
  if (failure) throw failure;
  return order ?? null;
}
