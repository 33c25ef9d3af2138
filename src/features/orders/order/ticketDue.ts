import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {knownOrder, msSinceEvent, note, type Verdict} from '@/shared/orders/knownOrders';
import {hasLeftOrEnded, isCancelled, isCooked} from '@/shared/orders/orderEnd';
import {idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import {type Accepter, clearPendingTicket, hasOtherTerminal, savePendingTicket} from '@/shared/orders/seenOrders';
import {forgetTicket, isPrintedTicketCurrent, rememberTicket} from '@/shared/printing/lastPapers';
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
  branchIncludes,
  getTerminalBranch,
  isLookedAt,
  isTerminalAt,
  isTerminalBranchKnown,
  shouldPrintServerAccepted,
} from './terminalPlace';

// Decides about the first ticket of an accepted order: who has accepted the order, and where this device is, lead to a
// verdict in one table. To change an outcome, change a cell of the table, and not the code that reports the acceptance.

/**
 * Where this device is, as seen from the order's shop:
 * - "here": this terminal prints for the shop, or staff accept the order here, or see this device accept it.
 * - "late": staff only look at the shop's orders here, or the ticket had to wait for staff or a printer. The order may
 *   be cooked.
 * - "elsewhere": neither.
 */
type Place = 'here' | 'late' | 'elsewhere';

/** `alone`: no other terminal of the shop is known to this device. `beside`: another one is. */
type Cell = readonly [alone: Verdict, beside: Verdict];

const verdicts: Record<Accepter, Record<Place, Cell>> = {
  'staff here': {here: ['print', 'print'], late: ['ask', 'ask'], elsewhere: ['ask', 'ask']},
  'this device': {here: ['print', 'print'], late: ['ask', 'ask'], elsewhere: ['print', 'unseen']},
  'the server': {here: ['print', 'print'], late: ['ask', 'ask'], elsewhere: ['unseen', 'unseen']},
  // An order of a cloud kitchen that others have accepted, or staff at a terminal of that kitchen.
  'its kitchen': {here: ['print', 'print'], late: ['ask', 'unseen'], elsewhere: ['unseen', 'unseen']},
  // Either this device, which got no response, or a device that prints no ticket.
  'nobody knows': {here: ['print', 'ask'], late: ['ask', 'ask'], elsewhere: ['unseen', 'unseen']},
  // Another device, which may be a terminal that has printed the ticket.
  others: {here: ['ask', 'leave'], late: ['ask', 'leave'], elsewhere: ['leave', 'leave']},
  'staff elsewhere': {here: ['leave', 'leave'], late: ['leave', 'leave'], elsewhere: ['leave', 'leave']},
};

/** An order as the lists or the order's page hold it. */
export type AnyOrder = OrderDetail | ListedOrder;

/**
 * Returns how many milliseconds each kind of device waits before it accepts a new order automatically. The device that
 * accepts also prints, so the shop's own terminal comes first. If a terminal is known, phones wait a minute, since it
 * may be restarting.
 */
function getAcceptDelays(isOtherTerminalKnown: boolean) {
  const phone = isOtherTerminalKnown ? 60_000 : 10_000;
  return {
    ownTerminalInUse: 0,
    // Staff look at another shop on it. They may have carried the terminal there.
    ownTerminal: 1500,
    // A terminal next door, or one on which staff look at this shop.
    nearbyTerminal: phone / 3,
    otherTerminal: phone - 2000,
    phone,
  };
}

/**
 * Milliseconds. If a terminal of the shop is known, only phones and far terminals accept later than this. They print no
 * ticket.
 */
const LATEST_WITH_TICKET = 0.9 * getAcceptDelays(true).phone;

/** Returns how long this device leaves a new order to devices that are nearer to the order's kitchen. */
export function acceptDelayMs(businessId: number, isOtherTerminalKnown: boolean): number {
  const delays = getAcceptDelays(isOtherTerminalKnown);
  if (!hasPrinter()) return delays.phone;
  const isShopInView = isLookedAt(businessId);
  // Not `isTerminalAt`: that is also true next door, where the shop's own terminal has to be faster.
  const isOwnShop = branchIncludes(getTerminalBranch(), businessId);
  if (isOwnShop && isShopInView) return delays.ownTerminalInUse;
  if (isOwnShop && isTerminalBranchKnown()) return delays.ownTerminal;
  return isShopInView || isTerminalAt(businessId) ? delays.nearbyTerminal : delays.otherTerminal;
}

export function getDevicePlace(businessId: number, accepter: Accepter): Place {
  const isShopInView = isLookedAt(businessId);
  // If the shop had another terminal that is on, that terminal would have accepted the order before this device did.
  const isAcceptedHere = accepter === 'staff here' || (accepter === 'this device' && isShopInView);
  // A cloud kitchen needs the ticket where it cooks, wherever the order is accepted.
  if (isAcceptedHere && !isCloudKitchenBusiness(findUserBusiness(businessId))) return 'here';
  const printsForShop = accepter === 'the server' ? shouldPrintServerAccepted(businessId) : isTerminalAt(businessId);
  if (printsForShop) return 'here';
  return isShopInView && areListsOpen() ? 'late' : 'elsewhere';
}

/** True for orders of a cloud kitchen. If guests pick the order up themselves, only the order's details tell. */
const isOfKitchen = (order: AnyOrder) =>
  order.customerType === CUSTOMER_TYPE.CLOUD_KITCHEN ||
  ('orderSource' in order && order.orderSource === BUSINESS_TYPE.CLOUD_KITCHEN);

/** Returns the milliseconds from the order's creation to its acceptance, by the server's clock, or infinity. */
export const getAgeWhenAccepted = ({acceptedTime, orderPlacedTime}: AnyOrder) =>
  acceptedTime && orderPlacedTime ? acceptedTime - orderPlacedTime : Number.POSITIVE_INFINITY;

/** True if a request of this device, which got no response, may have accepted the order. */
export function mayBeAcceptedHere(order: AnyOrder): boolean {
  const {unanswered} = knownOrder(order.id);
  if (!unanswered) return false;
  const delay = getAgeWhenAccepted(order);
  // `unanswered` counts from the order's event, which can come long after the order was placed. By that clock, the
  // order can't have been accepted later than now.
  const shortestDelay = Math.min(delay, msSinceEvent(order.id) ?? delay);
  return delay >= unanswered.since && shortestDelay <= unanswered.until;
}

/**
 * Returns who must have accepted the order, if no response to this device tells.
 * `acceptedBy`: who had to accept the order, by the shop's settings.
 */
export function inferAccepter(order: AnyOrder, acceptedBy: NewOrder['acceptedBy'] = 'device'): Accepter {
  if (isOfKitchen(order)) return 'its kitchen';
  if (acceptedBy === 'server') return 'the server';
  if (mayBeAcceptedHere(order)) return 'nobody knows';
  if (mustStaffAccept({...order, orderId: order.id, acceptedBy})) return 'staff elsewhere';
  return getAgeWhenAccepted(order) < LATEST_WITH_TICKET ? 'others' : 'nobody knows';
}

/** Returns the accepter of an order that staff accept on this device. */
export const getStaffAccepter = (order: AnyOrder): Accepter =>
  isOfKitchen(order) && isTerminalAt(order.business?.id ?? 0) ? 'its kitchen' : 'staff here';

const isToCook = ({orderStatus}: AnyOrder) => !isCancelled(orderStatus) && !isCooked(orderStatus);

/** False for orders that staff accept here, if automatic tickets are switched off, or if the only printer is on USB. */
function isTicketWanted(accepter: Accepter): boolean {
  if (accepter !== 'staff here') return true;
  const hasOnlyUsbPrinter = hasPrinter() && !PrinterFactory.hasPrinter();
  return getStore().getState().storage.auto_print_receipt && !hasOnlyUsbPrinter;
}

/** Also true if only the second ticket is printed, which shows that the government's campaign is confirmed. */
export async function isTicketPrintedOrQueued(orderId: number) {
  if (knownOrder(orderId).tickets?.length) return true;
  return (await isPrintedOrder(orderId, {})) || isPrintedOrder(orderId, {isRestaurantConfirmedGovernmentOrder: true});
}

/** "unseen" is no decision: the table is asked again when staff look at the shop, or when a printer is found. */
const isDecided = (orderId: number) => (knownOrder(orderId).verdict ?? 'unseen') !== 'unseen';

/** If this device has accepted the order, later events don't change that. */
function getAccepter(orderId: number, reported: Accepter): Accepter {
  const {accepter} = knownOrder(orderId);
  return accepter === 'staff here' || accepter === 'this device' ? accepter : reported;
}

function findReasonAgainstTicket(accepter: Accepter, order?: AnyOrder): string | undefined {
  if (order && !isToCook(order)) return 'ready or cancelled';
  return isTicketWanted(accepter) ? undefined : 'tickets are switched off';
}

type DueTicket = Pick<Parameters<typeof printTicketOnce>[0], 'businessId' | 'orderId' | 'edit' | 'order'>;

/**
 * Prints the order's ticket, asks staff whether there is one, or leaves the ticket to other devices. Decides once for
 * each order. Returns whether this call has printed the ticket, but false for cloud kitchens. Never fails.
 * - `reported`: who has accepted the order, as far as the caller knows.
 * - `order`: the order's newest state, if the caller has it.
 * - `placeWhenAccepted`: the present place by default.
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

  // 1. Look up the verdict.
  const accepter = getAccepter(orderId, reported);
  const isPrinterReady = hasPrinter();
  const place = placeWhenAccepted ?? getDevicePlace(businessId, accepter);
  const hasWaited = knownOrder(orderId).verdict === 'unseen';
  const column = place === 'here' && hasWaited ? 'late' : place;
  const [alone, beside] = verdicts[accepter][column];
  const isOtherTerminalKnown = alone !== beside && (await hasOtherTerminal(businessId));
  let verdict = isOtherTerminalKnown ? beside : alone;

  // 2. Check the reasons against a ticket.
  let reason = findReasonAgainstTicket(accepter, order);
  if (reason) verdict = 'leave';
  const printsAtOnce = verdict === 'print' && isPrinterReady;
  // Await nothing before the ticket of an order that staff accept here: the device would delete its note of the order
  // first, and lose the ticket if the app ends now. `printTicketOnce` also checks for an earlier ticket.
  const isCheckedByPrinting = printsAtOnce && accepter === 'staff here';
  if (verdict !== 'leave' && !isCheckedByPrinting && (await isTicketPrintedOrQueued(orderId))) {
    verdict = 'leave';
    reason = 'there is a ticket';
  }

  // 3. Wait for a printer. Until there is a ticket, or staff have read the question, the device remembers that the
  // ticket may be missing.
  if (!printsAtOnce) {
    if (isSameUser()) note(ticket, {accepter});
    await (verdict === 'leave' ? clearPendingTicket(orderId) : savePendingTicket(orderId, accepter));
    if (verdict !== 'leave' && !(await waitForPrinter(accepter === 'staff here'))) verdict = 'unseen';
  }
  if (!isSameUser() || isDecided(orderId)) return false;

  // 4. Print, or ask staff.
  const logged = {column: isOtherTerminalKnown ? `${column}, beside` : column, stands: getTerminalBranch()};
  note(ticket, {verdict, accepter, businessId, ...logged, ...(reason && {silence: reason})});
  if (verdict === 'ask') askStaffAboutTicket(order ?? {id: orderId});
  if (verdict !== 'print') return false;
  if (accepter === 'its kitchen') {
    await getStore().dispatch(actionsPrinterQueue.print(orderId, businessId, ticket.edit));
    return false;
  }
  // After a wait for the printer the order may be cancelled: without `order`, `printTicketOnce` loads the newest state.
  const toPrint = {...ticket, order: isPrinterReady ? ticket.order : undefined, isBuiltIn: accepter === 'staff here'};
  const [isPrinted] = await execPromise(printTicketOnce(toPrint));
  return Boolean(isPrinted);
}

/**
 * Prints what a table has ordered later, after staff have accepted that here. If this device can't know whether there
 * is a ticket, it asks staff. Never fails.
 * `isOurs`: false if the response to this device got lost, or if another device has accepted the addition, and may have
 * printed.
 */
export async function printAddedDishes(order: OrderDetail, isOurs: boolean): Promise<void> {
  const isSameUser = createSameUserCheck();
  const accepter = order.options?.autoAcceptType === 'SERVER' ? 'the server' : 'staff here';
  if (!isTicketWanted(accepter)) return;
  const isPrinterReady = await waitForPrinter(accepter === 'staff here');
  // A terminal that has printed the first ticket may have lost its printer in a power cut. A phone has never printed.
  const isPrintingDevice = isPrinterReady || (await isPrintedOrder(order.id, {}));
  if (!isPrintingDevice || !isSameUser()) return;
  const hasAddedDishes = order.latestAddedItems.length > 0 || order.latestStructuredOrderItems.length > 0;
  // If the first ticket is still due here, print it now. Otherwise the order's event would have it printed after the
  // addition.
  if (accepter === 'the server') await printTicketIfDue(accepter, {...idsOf(order), order}, order);
  if (isPrinterReady && isOurs && hasAddedDishes) {
    await execPromise(printAdded(order));
  } else if (!isPrintedTicketCurrent(order)) {
    // Staff print the ticket by hand if there is none. Remember these dishes as handled, so that no later check asks
    // again.
    rememberTicket(order, 'nothing');
    askStaffAboutTicket(order, getAddedItemsLabel(order));
  }
}

function findReasonAgainstChangeTicket(order: OrderDetail): string | undefined {
  if (!hasAutoAccept(order) && !isTicketWanted(getStaffAccepter(order))) return 'tickets are switched off';
  return hasLeftOrEnded(order.orderStatus) ? 'the order has left' : undefined;
}

function findReasonToWait({orderStatus}: OrderDetail): string | undefined {
  // Staff have to accept the addition first.
  if (orderStatus === ORDER_STATUS.PENDING_ADD) return 'guests have added something';
  return hasPrinter() ? undefined : 'there is no printer';
}

/** Prints a changed order once more, if its first ticket came out here, automatically or by hand. Never fails. */
export async function printOrderChange(order: OrderDetail): Promise<void> {
  const {id} = order;
  const isPrintedHere = () => isTicketPrintedOrQueued(id);
  const reasonAgainst =
    findReasonAgainstChangeTicket(order) ?? ((await isPrintedHere()) ? undefined : 'its ticket is not from here');
  const reason = reasonAgainst ?? findReasonToWait(order);
  // While the ticket has to wait, each load of the order comes here again: log the reason once.
  if (!reason || reason !== knownOrder(id).change) note(idsOf(order), {change: reason ?? 'print'});
  // Without a remembered ticket, the device stops looking for changes of this order.
  if (reasonAgainst) forgetTicket(id);
  else if (!reason) await execPromise(printChange(order));
}
