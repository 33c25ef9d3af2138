import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {type Accepter, clearPendingTicket, hasOtherTerminal, savePendingTicket} from '@/shared/orders/acceptedOrders';
import {knownOrder, msSinceEvent, note, type OrderIds, type Verdict} from '@/shared/orders/knownOrders';
import {isCancelled, isCooked, isCooking} from '@/shared/orders/orderEnd';
import type {AnyOrder} from '@/shared/orders/orderRecord';
import {isTicketFromHere, rememberClosedQuestion} from '@/shared/printing/lastTickets';
import {askStaffAboutTicket} from '@/shared/printing/missingTicketAlert';
import {actionsPrinterQueue} from '@/shared/printing/operations/printerQueue';
import {isPrintedOrder, recordPrintedOrder} from '@/shared/printing/printedOrders';
import {areStaffTicketsAutomatic, hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {waitForPrinter} from '@/shared/printing/printers/waitForPrinter';
import {printChange} from '@/shared/printing/printFurtherTicket';
import {loadOrder} from '@/shared/printing/printJob';
import {printTicketOnce} from '@/shared/printing/printTicketOnce';
import {getStore} from '@/store/current';
import {findUserBusiness} from './businessOfOrder';
import {isCloudKitchenBusiness} from './cloudKitchen';
import {
  areListsOpen,
  getTerminalBranch,
  isKitchenTerminalOf,
  isLookedAt,
  isTerminalAt,
  shouldPrintServerAccepted,
} from './terminalPlace';

// Decides whether this device prints the first ticket of an accepted order. Who has accepted the order, and where this
// device is, lead to a verdict in one table. To change an outcome, change a cell of the table.

/**
 * Where this device is, as seen from the order's shop:
 * - "here": this terminal prints for the shop, or staff accept the order here, or see this device accept it.
 * - "late": staff handle the shop's orders here, but may have a ticket from elsewhere, or have cooked without one.
 * - "elsewhere": neither.
 */
type Place = 'here' | 'late' | 'elsewhere';

/**
 * The verdict if this device knows no other terminal of the shop, and the verdict if it does. "leave": prints nothing.
 * "unseen": decides later.
 */
type Cell = readonly [ifAlone: Verdict, ifOtherTerminal: Verdict];

/** The first key is who has accepted the order, the second one where this device is. */
const verdicts: Record<Accepter, Record<Place, Cell>> = {
  'staff here': {here: ['print', 'print'], late: ['ask', 'ask'], elsewhere: ['ask', 'ask']},
  'this device': {here: ['print', 'print'], late: ['ask', 'ask'], elsewhere: ['print', 'unseen']},
  'the server': {here: ['print', 'print'], late: ['ask', 'ask'], elsewhere: ['unseen', 'unseen']},
  // For orders of a cloud kitchen: staff at its terminal, the server, or another device.
  'its kitchen': {here: ['print', 'print'], late: ['ask', 'unseen'], elsewhere: ['unseen', 'unseen']},
  // Probably nobody with a ticket: this device, whose request got no response, or a device that prints none.
  'nobody knows': {here: ['print', 'ask'], late: ['ask', 'ask'], elsewhere: ['unseen', 'unseen']},
  // Another device, which may be a terminal that has printed the ticket.
  others: {here: ['ask', 'leave'], late: ['ask', 'leave'], elsewhere: ['leave', 'leave']},
  'staff elsewhere': {here: ['leave', 'leave'], late: ['leave', 'leave'], elsewhere: ['leave', 'leave']},
};

export function getDevicePlace(businessId: number, accepter: Accepter): Place {
  const isShopInView = isLookedAt(businessId);
  // A cloud kitchen needs the ticket where it cooks, wherever the order is accepted.
  const isPrintedWhereAccepted = !isCloudKitchenBusiness(findUserBusiness(businessId));
  if (isPrintedWhereAccepted && accepter === 'staff here') return 'here';
  // A terminal of the shop accepts its orders before other devices do. If this device was first, no terminal is on.
  if (isPrintedWhereAccepted && accepter === 'this device' && isShopInView) return 'here';
  const printsForShop = accepter === 'the server' ? shouldPrintServerAccepted(businessId) : isTerminalAt(businessId);
  if (printsForShop) return 'here';
  return isShopInView && areListsOpen() ? 'late' : 'elsewhere';
}

const isToCook = ({orderStatus}: AnyOrder) => !isCancelled(orderStatus) && !isCooked(orderStatus);

const isStaff = (accepter: Accepter) => accepter === 'staff here' || accepter === 'staff elsewhere';

/** False if staff accept the order, and print its ticket by hand. */
export const isTicketWanted = (accepter: Accepter) => !isStaff(accepter) || areStaffTicketsAutomatic();

/**
 * True if a ticket of the order is printed, or if this device still has to print it. Orders of a government campaign
 * have two tickets, and either one counts.
 */
export async function isTicketPrintedOrQueued(orderId: number) {
  if (knownOrder(orderId).tickets?.length) return true;
  return (await isPrintedOrder(orderId, {})) || isPrintedOrder(orderId, {isRestaurantConfirmedGovernmentOrder: true});
}

/** After "unseen", this device decides again when staff look at the shop, or when a printer is found. */
const isDecided = (orderId: number) => (knownOrder(orderId).verdict ?? 'unseen') !== 'unseen';

/** Returns who has accepted the order. What this device has accepted itself counts more than what events report. */
function getAccepter(orderId: number, reported: Accepter): Accepter {
  const {accepter} = knownOrder(orderId);
  return accepter === 'staff here' || accepter === 'this device' ? accepter : reported;
}

function findReasonAgainstTicket(accepter: Accepter, order?: AnyOrder): string | undefined {
  if (order && !isToCook(order)) return 'ready or cancelled';
  return isTicketWanted(accepter) ? undefined : 'tickets are switched off';
}

/** Accepters that may have no ticket for the kitchen: the other device prints only receipts, or nothing. */
const withoutKitchenTicket: readonly Accepter[] = ['nobody knows', 'others', 'staff elsewhere'];

/** An order that staff or a device have accepted so long ago is probably cooked, even without a ticket. */
const COOKED_MS = 15 * 60_000;

function mayBeCookedByNow({id, acceptedTime}: AnyOrder): boolean {
  // Go by the event of the new order if there was one, since the device's clock may be wrong.
  const isNew = (msSinceEvent(id) ?? Number.POSITIVE_INFINITY) < COOKED_MS;
  return !isNew && Date.now() - (acceptedTime ?? Date.now()) > COOKED_MS;
}

/**
 * Asks staff at the kitchen's terminal whether there is a ticket. Once they have closed the question, the order counts
 * as printed here, so that this terminal also prints its additions and edits.
 */
function askKitchen(ids: OrderIds, order?: AnyOrder) {
  const details = order && 'orderSource' in order ? Promise.resolve(order) : loadOrder(ids).catch(() => undefined);
  const countAsPrinted = async () => {
    const asked = await details;
    if (!asked || isTicketFromHere(asked.id)) return;
    // The customer may not pay for the edit, and this device doesn't know the dishes from before.
    if (asked.updatePending) return;
    rememberClosedQuestion(asked);
    await recordPrintedOrder(asked.id);
    // Staff may have accepted an addition, or changed the order, while the question was open.
    const newest = await loadOrder(ids);
    if (newest && isCooking(newest.orderStatus) && !newest.updatePending) await printChange(newest);
  };
  askStaffAboutTicket(order ?? {id: ids.orderId}, undefined, () => fireAndForget(countAsPrinted()));
}

type DueTicket = Pick<Parameters<typeof printTicketOnce>[0], 'businessId' | 'orderId' | 'edit' | 'order'>;

/** Finds the cell of the table for an accepted order. */
function lookUp(reported: Accepter, {businessId, orderId}: OrderIds, order?: AnyOrder, placeWhenAccepted?: Place) {
  const accepter = getAccepter(orderId, reported);
  const isKitchenTicket = isKitchenTerminalOf(businessId) && withoutKitchenTicket.includes(accepter);
  const isLate = isKitchenTicket && order && mayBeCookedByNow(order);
  const placeNow = placeWhenAccepted ?? (isLate ? 'late' : getDevicePlace(businessId, accepter));
  const isDecidedLate = knownOrder(orderId).verdict === 'unseen';
  const place = placeNow === 'here' && isDecidedLate ? 'late' : placeNow;
  const cell = verdicts[isKitchenTicket ? 'the server' : accepter][place];
  return {accepter, place, cell, isKitchenTicket};
}

type LookedUp = ReturnType<typeof lookUp>;

type Decision = LookedUp & {
  verdict: Verdict;
  reason?: string;
  isOtherTerminalKnown?: boolean;
  /** False if this device had to wait for its printer. The order may be cancelled by then. */
  isImmediate: boolean;
};

/** Notes the decision, and prints the ticket or asks staff. Returns true if this call has printed the ticket. */
function carryOut(decision: Decision, ticket: DueTicket, order?: AnyOrder): Promise<boolean> {
  const {accepter, place, verdict, reason, isKitchenTicket, isOtherTerminalKnown, isImmediate} = decision;
  const {businessId, orderId} = ticket;
  const column = [place, isOtherTerminalKnown && 'beside', isKitchenTicket && 'kitchen'].filter(Boolean).join(', ');
  const onlyLogged = {column, stands: getTerminalBranch(), ...(reason && {silence: reason})};
  note(ticket, {verdict, accepter, businessId, ...onlyLogged});
  if (verdict === 'ask' && isKitchenTerminalOf(businessId)) askKitchen(ticket, order);
  else if (verdict === 'ask') askStaffAboutTicket(order ?? {id: orderId});
  if (verdict !== 'print') return Promise.resolve(false);
  if (accepter === 'its kitchen') {
    return getStore()
      .dispatch(actionsPrinterQueue.print(orderId, businessId, ticket.edit))
      .then(() => false);
  }
  // Without `order`, `printTicketOnce` loads the newest state.
  const toPrint = {...ticket, order: isImmediate ? ticket.order : undefined, isBuiltIn: isStaff(accepter)};
  return execPromise(printTicketOnce(toPrint)).then(([isPrinted]) => Boolean(isPrinted));
}

/** Decides about a ticket that has to wait for the storage or the printer, and carries the decision out. */
async function decide(lookedUp: LookedUp, ticket: DueTicket, order?: AnyOrder): Promise<boolean> {
  const {businessId, orderId} = ticket;
  const {accepter, cell} = lookedUp;
  const isSameUser = createSameUserCheck();
  const hadPrinter = hasPrinter();

  // 1. Choose the verdict in the cell, and look for a reason against a ticket.
  const [ifAlone, ifOtherTerminal] = cell;
  const isOtherTerminalKnown = ifAlone !== ifOtherTerminal && (await hasOtherTerminal(businessId));
  const verdictOfTable = isOtherTerminalKnown ? ifOtherTerminal : ifAlone;
  const reasonAgainst = findReasonAgainstTicket(accepter, order);
  const isTicketThere = verdictOfTable !== 'leave' && !reasonAgainst && (await isTicketPrintedOrQueued(orderId));
  const reason = isTicketThere ? 'there is a ticket' : reasonAgainst;
  let verdict: Verdict = reason ? 'leave' : verdictOfTable;

  // 2. Store that the ticket may be missing, and wait for a printer. Without a printer, decide later.
  const canPrintNow = verdictOfTable === 'print' && !reasonAgainst && hadPrinter;
  if (!canPrintNow) {
    if (isSameUser()) note(ticket, {accepter});
    if (verdict === 'leave') {
      await clearPendingTicket(orderId);
    } else {
      await savePendingTicket(orderId, accepter);
      const isPrinterFound = await waitForPrinter(isStaff(accepter));
      if (!isPrinterFound) verdict = 'unseen';
    }
  }
  if (!isSameUser() || isDecided(orderId)) return false;
  return carryOut({...lookedUp, verdict, reason, isOtherTerminalKnown, isImmediate: hadPrinter}, ticket, order);
}

/**
 * Prints the order's ticket, asks staff whether there is one, or leaves the ticket to other devices. Decides once for
 * each order. Returns true if this call has printed the ticket, but always false for "its kitchen". Never fails.
 * - `reported`: who has accepted the order, as far as the caller knows.
 * - `order`: the order's newest state, if the caller has it.
 * - `placeWhenAccepted`: where this device was when the order was accepted. By default, where it is now.
 *
 * Not async: the ticket of an order that staff accept here is reserved when this function returns. Right after that,
 * `runWithSavedProgress` deletes the order's saved progress unless a ticket is reserved. If the app ended then, the
 * ticket would be lost.
 */
export function printTicketIfDue(
  reported: Accepter,
  ticket: DueTicket,
  order?: AnyOrder,
  placeWhenAccepted?: Place,
): Promise<boolean> {
  if (isDecided(ticket.orderId)) return Promise.resolve(false);
  const lookedUp = lookUp(reported, ticket, order, placeWhenAccepted);
  const {accepter, cell} = lookedUp;
  const isDueHere = accepter === 'staff here' && cell.every(verdict => verdict === 'print');
  const canPrintNow = isDueHere && !findReasonAgainstTicket(accepter, order) && hasPrinter();
  return canPrintNow
    ? carryOut({...lookedUp, verdict: 'print', isImmediate: true}, ticket, order)
    : decide(lookedUp, ticket, order);
}
