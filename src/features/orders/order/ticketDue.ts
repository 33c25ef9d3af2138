import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {type Accepter, clearPendingTicket, hasOtherTerminal, savePendingTicket} from '@/shared/orders/acceptedOrders';
import {knownOrder, note, type OrderIds, type Verdict} from '@/shared/orders/knownOrders';
import {isCancelled, isCooked} from '@/shared/orders/orderEnd';
import type {AnyOrder} from '@/shared/orders/orderRecord';
import {isTicketFromHere, rememberTicket} from '@/shared/printing/lastTickets';
import {askStaffAboutTicket} from '@/shared/printing/missingTicketAlert';
import {actionsPrinterQueue} from '@/shared/printing/operations/printerQueue';
import {isPrintedOrder, recordPrintedOrder} from '@/shared/printing/printedOrders';
import {areStaffTicketsAutomatic, hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {waitForPrinter} from '@/shared/printing/printers/waitForPrinter';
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

/** False if staff accept the order, and print their tickets by hand here. */
export function isTicketWanted(accepter: Accepter): boolean {
  const isAcceptedByStaff = accepter === 'staff here' || accepter === 'staff elsewhere';
  return !isAcceptedByStaff || areStaffTicketsAutomatic();
}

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

/** Staff who have accepted an order so long ago have probably cooked the order without a ticket. */
const MAX_AGE_WITHOUT_TICKET_MS = 15 * 60_000;

const mayBeCookedByNow = ({acceptedTime}: AnyOrder) =>
  acceptedTime ? Date.now() - acceptedTime > MAX_AGE_WITHOUT_TICKET_MS : false;

/**
 * Asks staff at the kitchen's terminal whether there is a ticket. Once they have closed the question, the order counts
 * as printed here, so that this terminal also prints its additions and edits.
 */
function askKitchen(ids: OrderIds, order?: AnyOrder) {
  const details = order && 'orderSource' in order ? Promise.resolve(order) : loadOrder(ids).catch(() => undefined);
  const countAsPrinted = async () => {
    const asked = await details;
    if (!asked || isTicketFromHere(asked.id)) return;
    rememberTicket(asked);
    await recordPrintedOrder(asked.id);
  };
  askStaffAboutTicket(order ?? {id: ids.orderId}, undefined, () => fireAndForget(countAsPrinted()));
}

type DueTicket = Pick<Parameters<typeof printTicketOnce>[0], 'businessId' | 'orderId' | 'edit' | 'order'>;

/**
 * Prints the order's ticket, asks staff whether there is one, or leaves the ticket to other devices. Decides once for
 * each order. Returns true if this call has printed the ticket, but always false for "its kitchen". Never fails.
 * - `reported`: who has accepted the order, as far as the caller knows.
 * - `order`: the order's newest state, if the caller has it.
 * - `placeWhenAccepted`: where this device was when the order was accepted. By default, where it is now.
 */
export async function printTicketIfDue(
  reported: Accepter,
  ticket: DueTicket,
  order?: AnyOrder,
  placeWhenAccepted?: Place,
): Promise<boolean> {
  const {businessId, orderId} = ticket;
  const isSameUser = createSameUserCheck();
  if (isDecided(orderId)) return false;

  // 1. Look up the verdict in the table.
  const accepter = getAccepter(orderId, reported);
  const hadPrinter = hasPrinter();
  const isKitchenTerminal = isKitchenTerminalOf(businessId);
  const isKitchenTicket = isKitchenTerminal && withoutKitchenTicket.includes(accepter);
  const isLate = accepter === 'staff elsewhere' && order && mayBeCookedByNow(order);
  const place = placeWhenAccepted ?? (isLate ? 'late' : getDevicePlace(businessId, accepter));
  const isDecidedLate = knownOrder(orderId).verdict === 'unseen';
  const placeInTable = place === 'here' && isDecidedLate ? 'late' : place;
  const [ifAlone, ifOtherTerminal] = verdicts[isKitchenTicket ? 'the server' : accepter][placeInTable];
  const isOtherTerminalKnown = ifAlone !== ifOtherTerminal && (await hasOtherTerminal(businessId));
  const verdictOfTable = isOtherTerminalKnown ? ifOtherTerminal : ifAlone;

  // 2. Look for a reason against a ticket.
  const reasonAgainst = findReasonAgainstTicket(accepter, order);
  const canPrintNow = verdictOfTable === 'print' && !reasonAgainst && hadPrinter;
  // When staff accept an order here, `runWithSavedProgress` deletes the order's progress right after this call, unless
  // a ticket is reserved. So await nothing before `printTicketOnce`, which reserves the ticket, and looks for an
  // earlier one itself. For the same reason, both verdicts for "staff here" must be equal in the table.
  const mustPrintFirst = canPrintNow && accepter === 'staff here';
  const mustLookForTicket = verdictOfTable !== 'leave' && !reasonAgainst && !mustPrintFirst;
  const isTicketThere = mustLookForTicket && (await isTicketPrintedOrQueued(orderId));
  const reason = isTicketThere ? 'there is a ticket' : reasonAgainst;
  let verdict: Verdict = reason ? 'leave' : verdictOfTable;

  // 3. Store that the ticket may be missing, and wait for a printer. Without a printer, decide later.
  if (!canPrintNow) {
    if (isSameUser()) note(ticket, {accepter});
    if (verdict === 'leave') {
      await clearPendingTicket(orderId);
    } else {
      await savePendingTicket(orderId, accepter);
      const isPrinterFound = await waitForPrinter(accepter === 'staff here');
      if (!isPrinterFound) verdict = 'unseen';
    }
  }
  if (!isSameUser() || isDecided(orderId)) return false;

  // 4. Print, or ask staff.
  const column = [placeInTable, isOtherTerminalKnown && 'beside', isKitchenTicket && 'kitchen']
    .filter(Boolean)
    .join(', ');
  const onlyLogged = {column, stands: getTerminalBranch(), ...(reason && {silence: reason})};
  note(ticket, {verdict, accepter, businessId, ...onlyLogged});
  if (verdict === 'ask' && isKitchenTerminal) askKitchen(ticket, order);
  else if (verdict === 'ask') askStaffAboutTicket(order ?? {id: orderId});
  if (verdict !== 'print') return false;
  if (accepter === 'its kitchen') {
    await getStore().dispatch(actionsPrinterQueue.print(orderId, businessId, ticket.edit));
    return false;
  }
  // After a wait for the printer the order may be cancelled: without `order`, `printTicketOnce` loads the newest state.
  const toPrint = {...ticket, order: hadPrinter ? ticket.order : undefined, isBuiltIn: accepter === 'staff here'};
  const [isPrinted] = await execPromise(printTicketOnce(toPrint));
  return Boolean(isPrinted);
}
