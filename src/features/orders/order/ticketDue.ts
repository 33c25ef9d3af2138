import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {ageOf, knownOrder, note, type Verdict} from '@/shared/orders/knownOrders';
import {hasLeftOrEnded, isCancelled, isCooked} from '@/shared/orders/orderEnd';
import {idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import {type Accepter, clearPendingTicket, hasOtherTerminal, savePendingTicket} from '@/shared/orders/seenOrders';
import {forgetPaper, isPrintedTicketCurrent, rememberPaper} from '@/shared/printing/lastPapers';
import {actionsPrinterQueue} from '@/shared/printing/operations/printerQueue';
import {isPrintedOrder} from '@/shared/printing/printedOrders';
import {hasPrinter, PrinterFactory} from '@/shared/printing/printers/PrinterFactory';
import {waitForPrinter} from '@/shared/printing/printers/waitForPrinter';
import {printAdded, printChange, printTicketOnce} from '@/shared/printing/printTicketOnce';
import {askStaffAboutTicket, getAddedItemsLabel} from '@/shared/printing/tellNotPrinted';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import {mustStaffAccept, type NewOrder} from './alertStaff';
import {findUserBusiness} from './businessOfOrder';
import {hasAutoAccept} from './cancelTerms';
import {isCloudKitchenBusiness} from './cloudKitchen';
import {
  areListsOpen,
  getTerminalBranch,
  isIn,
  isLookedAt,
  isTerminalAt,
  isTerminalBranchKnown,
  shouldPrintServerAccepted,
} from './terminalPlace';

// Who accepts a new order, and who prints it. Each road on which this device hears of an accepted order says who that was.
// The table alone decides about its ticket.

/** Of the shop, when the order is accepted. "late": staff only look at it, or there is a printer only now. */
type Place = 'here' | 'late' | 'elsewhere';

/** Where the shop has no other terminal, and where it has one, as far as this device knows. */
type Cell = readonly [alone: Verdict, beside: Verdict];

const verdicts: Record<Accepter, Record<Place, Cell>> = {
  'staff here': {here: ['print', 'print'], late: ['ask', 'ask'], elsewhere: ['ask', 'ask']},
  'this device': {here: ['print', 'print'], late: ['ask', 'ask'], elsewhere: ['print', 'unseen']},
  'the server': {here: ['print', 'print'], late: ['ask', 'ask'], elsewhere: ['unseen', 'unseen']},
  // Whoever has accepted it, but for this device by itself.
  'its kitchen': {here: ['print', 'print'], late: ['ask', 'unseen'], elsewhere: ['unseen', 'unseen']},
  // This device, whose answer got lost, or somebody who has no paper.
  'nobody knows': {here: ['print', 'ask'], late: ['ask', 'ask'], elsewhere: ['unseen', 'unseen']},
  // Perhaps a terminal.
  others: {here: ['ask', 'leave'], late: ['ask', 'leave'], elsewhere: ['leave', 'leave']},
  'staff elsewhere': {here: ['leave', 'leave'], late: ['leave', 'leave'], elsewhere: ['leave', 'leave']},
};

/** As a list or the detail has it. */
export type Known = OrderDetail | ListedOrder;

/** How long an order is left to the terminals of its shop, which print it. One that restarts is back within a minute. */
const headStart = (hasTerminal: boolean) => (hasTerminal ? 60_000 : 10_000);

/** How long this device leaves a new order to others: those that stand nearer to its kitchen are faster. */
export function acceptDelayMs(businessId: number, hasTerminal: boolean): number {
  const isShown = isLookedAt(businessId);
  if (!hasPrinter()) return headStart(hasTerminal);
  // Next door there may be another terminal, which is to be first.
  const isAtHome = isIn(getTerminalBranch(), businessId);
  // It may have been carried away.
  if (isAtHome && (isShown || isTerminalBranchKnown())) return isShown ? 0 : 1500;
  // Before the phones. Where staff look at the shop, its ticket comes out there: early enough to tell it from what has none.
  return isShown || isTerminalAt(businessId) ? headStart(hasTerminal) / 3 : headStart(hasTerminal) - 2000;
}

export function getDevicePlace(businessId: number, by: Accepter): Place {
  const isShown = isLookedAt(businessId);
  // A terminal that stands there would have been faster: it is off. But a kitchen has its paper where it cooks.
  const isOwn = by === 'staff here' || (by === 'this device' && isShown);
  const isAnywhere = isOwn && !isCloudKitchenBusiness(findUserBusiness(businessId));
  if (isAnywhere || (by === 'the server' ? shouldPrintServerAccepted(businessId) : isTerminalAt(businessId)))
    return 'here';
  return isShown && areListsOpen() ? 'late' : 'elsewhere';
}

/** Guests may also fetch an order from a cloud kitchen. Only the order's detail tells that. */
const isOfKitchen = (order: Known) =>
  order.customerType === CUSTOMER_TYPE.CLOUD_KITCHEN ||
  ('orderSource' in order && order.orderSource === BUSINESS_TYPE.CLOUD_KITCHEN);

/** How old the order was when somebody accepted it. Only the server can tell: the event may have come late. */
export const delayOf = ({acceptedTime, orderPlacedTime}: Known) =>
  acceptedTime && orderPlacedTime ? acceptedTime - orderPlacedTime : Number.POSITIVE_INFINITY;

/** Whether a request of this device may have accepted the order, whose answer got lost. */
export function mayBeOurs(order: Known): boolean {
  const {unanswered} = knownOrder(order.id);
  if (!unanswered) return false;
  const delay = delayOf(order);
  // Its event may have come late, or after its payment: whatever has happened by now wasn't later than now.
  const latest = Math.min(delay, ageOf(order.id) ?? delay);
  return delay >= unanswered.since && latest <= unanswered.until;
}

/** Who has accepted an order, where no answer to this device says so. `acceptedBy`: who was to do it. */
export function inferAccepter(order: Known, acceptedBy: NewOrder['acceptedBy'] = 'device'): Accepter {
  if (isOfKitchen(order)) return 'its kitchen';
  if (acceptedBy === 'server') return 'the server';
  if (mayBeOurs(order)) return 'nobody knows';
  if (mustStaffAccept({...order, orderId: order.id, acceptedBy})) return 'staff elsewhere';
  // Whoever knew of a terminal has left it the order until then, and has no paper, but where staff looked at the shop.
  return delayOf(order) < headStart(true) * 0.9 ? 'others' : 'nobody knows';
}

/** What staff have accepted here. They know of it, also where they have done so for another kitchen. */
export const byStaff = (order: Known): Accepter =>
  isOfKitchen(order) && isTerminalAt(order.business?.id ?? 0) ? 'its kitchen' : 'staff here';

const isToCook = ({orderStatus}: Known) => !isCancelled(orderStatus) && !isCooked(orderStatus);

/**
 * Staff may have switched tickets off, on terminals, and what they accept never comes out of a printer on USB by itself.
 */
const isTicketWanted = (by: Accepter) =>
  by !== 'staff here' ||
  (getStore().getState().storage.auto_print_receipt && (PrinterFactory.hasPrinter() || !hasPrinter()));

/** Be it one that shows the confirmation of the government's campaign. */
export async function isTicketPrintedOrQueued(orderId: number) {
  if (knownOrder(orderId).tickets?.length) return true;
  return (await isPrintedOrder(orderId, {})) || isPrintedOrder(orderId, {isRestaurantConfirmedGovernmentOrder: true});
}

/**
 * Prints the order's ticket, asks staff whether there is one, or leaves it to others: once for each order. Gives
 * whether there is paper, and never fails. `told`: who has accepted the order, as this road has it. `order`: as it is by
 * now, where that is known. `placeThen`: as it was when the order was accepted.
 */
export async function printTicketIfDue(
  told: Accepter,
  ticket: Pick<Parameters<typeof printTicketOnce>[0], 'businessId' | 'orderId' | 'edit' | 'order'>,
  order?: Known,
  placeThen?: Place,
): Promise<boolean> {
  const {businessId, orderId} = ticket;
  const isStillSignedIn = createSameUserCheck();
  const isDecided = () => (knownOrder(orderId).verdict ?? 'unseen') !== 'unseen';
  if (isDecided()) return false;

  const {accepter: before} = knownOrder(orderId);
  // What this device has accepted stays so, whatever event follows.
  const by = before === 'staff here' || before === 'this device' ? before : told;
  const place = placeThen ?? getDevicePlace(businessId, by);

  const isBuiltIn = by === 'staff here';
  const isReady = hasPrinter();
  const hasWaited = knownOrder(orderId).verdict === 'unseen' && place === 'here';
  const column = hasWaited ? 'late' : place;
  const [alone, beside] = verdicts[by][column];
  const hasOther = alone !== beside && (await hasOtherTerminal(businessId));
  let verdict = hasOther ? beside : alone;
  let silence = isTicketWanted(by) ? '' : 'tickets are switched off';
  if (order && !isToCook(order)) silence = 'ready or cancelled';
  if (silence) verdict = 'leave';
  const isAtOnce = verdict === 'print' && isReady;
  // What staff accept waits for nothing: its note is about to go, and the printing itself looks whether it is out.
  if (verdict !== 'leave' && !(isAtOnce && isBuiltIn) && (await isTicketPrintedOrQueued(orderId))) {
    verdict = 'leave';
    silence = 'there is a ticket';
  }
  if (!isAtOnce) {
    // A look that finds the device's note goes by this one. It stays until there is paper, or staff have read the question.
    if (isStillSignedIn()) note(ticket, {accepter: by});
    await (verdict === 'leave' ? clearPendingTicket(orderId) : savePendingTicket(orderId, by));
    if (verdict !== 'leave' && !(await waitForPrinter(isBuiltIn))) verdict = 'unseen';
  }
  if (!isStillSignedIn() || isDecided()) return false;

  const why = {column: hasOther ? `${column}, beside` : column, stands: getTerminalBranch(), ...(silence && {silence})};
  note(ticket, {verdict, accepter: by, businessId, ...why});
  if (verdict === 'ask') askStaffAboutTicket(order ?? {id: orderId});
  if (verdict !== 'print') return false;
  if (by === 'its kitchen') {
    await getStore().dispatch(actionsPrinterQueue.print(orderId, businessId, ticket.edit));
    return false;
  }
  // The order may be cancelled since the printer was looked for: then it is loaded anew.
  const wanted = {...ticket, order: isReady ? ticket.order : undefined, isBuiltIn};
  const [isPrinted] = await execPromise(printTicketOnce(wanted));
  return Boolean(isPrinted);
}

/**
 * What staff here have accepted of what a table has added gets a ticket of its own, where the first one comes by itself: also on
 * USB, where the server has accepted that. `isOurs`: else the answer got lost, or a colleague was faster, who may have paper.
 * Never fails.
 */
export async function printAddedDishes(order: OrderDetail, isOurs: boolean): Promise<void> {
  const isStillSignedIn = createSameUserCheck();
  const by = order.options?.autoAcceptType === 'SERVER' ? 'the server' : 'staff here';
  if (!isTicketWanted(by)) return;
  const isReady = await waitForPrinter(by === 'staff here');
  // A terminal that has printed before may wait for its printer after a power cut. A phone never has.
  if (!(isReady || (await isPrintedOrder(order.id, {}))) || !isStillSignedIn()) return;
  const isKnown = order.latestAddedItems.length > 0 || order.latestStructuredOrderItems.length > 0;
  // Where the first one is still due here, it shows all of it: the event that is about to come would have it printed after this.
  if (by === 'the server') await printTicketIfDue(by, {...idsOf(order), order}, order);
  if (isReady && isOurs && isKnown) await execPromise(printAdded(order));
  else if (!isPrintedTicketCurrent(order)) {
    // Staff print it then, if there is none: who asks once more would have it cooked twice.
    rememberPaper(order, 'nothing');
    askStaffAboutTicket(order, getAddedItemsLabel(order));
  }
}

/**
 * What staff change after the first ticket came out here gets one that says so, where tickets come by themselves. What guests
 * have added meanwhile is for staff to accept first. Never fails.
 */
export async function printOrderChange(order: OrderDetail): Promise<void> {
  const {id, orderStatus} = order;
  let never = '';
  if (!hasAutoAccept(order) && !isTicketWanted(byStaff(order))) never = 'tickets are switched off';
  else if (hasLeftOrEnded(orderStatus)) never = 'the order has left';
  else if (!(await isTicketPrintedOrQueued(id))) never = 'its ticket is not from here';
  let notYet = hasPrinter() ? '' : 'there is no printer';
  if (orderStatus === ORDER_STATUS.PENDING_ADD) notYet = 'guests have added something';
  const silence = never || notYet;
  // Until there is a ticket of it, each load asks anew.
  if (!silence || silence !== knownOrder(id).change) note(idsOf(order), {change: silence || 'print'});
  // No list need ask for the order again, and staff read of the change in the app.
  if (never) forgetPaper(id);
  else if (!notYet) await execPromise(printChange(order));
}
