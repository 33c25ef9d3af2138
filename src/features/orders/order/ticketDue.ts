import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {rememberUser} from '@/services/api/sessionEnd';
import {knownOrder, LATEST_ACCEPTED, note, type Verdict} from '@/shared/orders/knownOrders';
import {isCancelled, isCooked} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {type Accepter, hasOtherTerminal, keepUnseen} from '@/shared/orders/seenOrders';
import {actionsPrinterQueue} from '@/shared/printing/operations/printerQueue';
import {isPrintedOrder} from '@/shared/printing/printedOrders';
import {findPrinter} from '@/shared/printing/printers/findPrinter';
import {hasPrinter, PrinterFactory} from '@/shared/printing/printers/PrinterFactory';
import {printTicket} from '@/shared/printing/printTicket';
import {askForTicket} from '@/shared/printing/tellNotPrinted';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import {mustStaffAccept, type NewOrder} from './callStaff';
import {onThisClock, wasAwayAt} from './loadOrder';
import {areListsOf, isAnotherShown, isShown, printsForServer, standsIn} from './terminalPlace';

// Who prints an accepted order. Each road on which this device hears of one says what it knows: who has accepted it,
// and whether that was for this device. The table alone decides.

/**
 * Where the device stood when it was accepted. "back": elsewhere, and now staff look at its shop's orders; or nobody was
 * signed in.
 */
type Place = 'here' | 'back' | 'elsewhere';

/** Where the shop has no other terminal, and where it has one, as far as this device knows. */
type Cell = readonly [alone: Verdict, beside: Verdict];

export const verdicts: Record<Accepter, Record<Place, Cell>> = {
  // Without a printer they may have cooked from the screen by the time that there is one.
  'staff here': {here: ['print', 'print'], back: ['ask', 'ask'], elsewhere: ['print', 'print']},
  'this device': {here: ['print', 'print'], back: ['ask', 'ask'], elsewhere: ['print', 'unseen']},
  'maybe this device': {here: ['print', 'ask'], back: ['ask', 'ask'], elsewhere: ['print', 'unseen']},
  // While this terminal was away. Phones leave no paper.
  'a phone': {here: ['print', 'ask'], back: ['ask', 'ask'], elsewhere: ['unseen', 'unseen']},
  'a faster device': {here: ['ask', 'leave'], back: ['ask', 'leave'], elsewhere: ['unseen', 'unseen']},
  'nobody knows': {here: ['ask', 'ask'], back: ['ask', 'ask'], elsewhere: ['unseen', 'unseen']},
  'staff elsewhere': {here: ['leave', 'leave'], back: ['leave', 'leave'], elsewhere: ['leave', 'leave']},
  'the server': {here: ['print', 'print'], back: ['ask', 'ask'], elsewhere: ['unseen', 'unseen']},
  // Kitchens print whatever they begin with, whoever has accepted it.
  'its kitchen': {here: ['print', 'print'], back: ['ask', 'leave'], elsewhere: ['unseen', 'unseen']},
};

/** As a list or the detail has it. */
export type Known = OrderDetail | ListedOrder;

/** By the server's clock. */
const delayOf = ({acceptedTime, orderPlacedTime}: Known) =>
  acceptedTime && orderPlacedTime ? acceptedTime - orderPlacedTime : Number.POSITIVE_INFINITY;

/** Between two clocks that are compared by what comes over the network. */
const TOLERANCE = 1000;

/** How long an order is left to the terminals of its shop, which print it. One that restarts is back within a minute. */
const headStart = (hasTerminal: boolean) => (hasTerminal ? 60_000 : 10_000);

/**
 * Milliseconds. For so long a terminal of the shop leaves it to others there while staff look at another branch: it may have
 * been carried there. Others still know by `FASTEST` that a terminal was it.
 */
const GLANCE = 1500;

/** One elsewhere that shows the shop's lists. By then the shop's own can tell that no lost request of theirs has accepted it. */
const VISIT = LATEST_ACCEPTED + 1000;

/** By so much others with a printer are ahead of phones at most. */
const AHEAD = 3000;

/** How long this device leaves a new order to others. */
export function turnOf(businessId: number, hasTerminal: boolean): number {
  const last = headStart(hasTerminal);
  if (!hasPrinter()) return last;
  if (standsIn(businessId)) return isAnotherShown(businessId) ? GLANCE : 0;
  if (areListsOf(businessId)) return VISIT;
  // It may have been carried to the shop whose home it shows.
  return last - (isShown(businessId) ? AHEAD : AHEAD - 1000);
}

/** What this device accepts comes out here where staff look at it, too. */
export function placeOf(businessId: number, by: Accepter): Place {
  if (by === 'the server' ? printsForServer(businessId) : standsIn(businessId)) return 'here';
  const isLookedAt = areListsOf(businessId);
  if (by === 'this device' || by === 'staff here') return isLookedAt || isShown(businessId) ? 'here' : 'elsewhere';
  return isLookedAt ? 'back' : 'elsewhere';
}

/** Its guests may come for it, too. Only the detail tells that. */
const isOfKitchen = (order: Known) =>
  order.customerType === CUSTOMER_TYPE.CLOUD_KITCHEN ||
  ('orderSource' in order && order.orderSource === BUSINESS_TYPE.CLOUD_KITCHEN);

/** By this device's clock. Nothing while it can't be compared with the server's. */
export const acceptedAt = ({acceptedTime}: Known) => (acceptedTime ? onThisClock(acceptedTime) : undefined);

/** Whether a request of this device may have accepted the order, whose answer got lost. */
export function mayBeOurs(order: Known): boolean {
  const {unanswered} = knownOrder(order.id);
  const at = acceptedAt(order);
  if (!unanswered || at === undefined) return Boolean(unanswered);
  return at >= unanswered.since - TOLERANCE && at <= unanswered.until;
}

/**
 * Milliseconds. Only a terminal that accepts by itself is as fast: others leave it the order, and people read first.
 */
const FASTEST = 3000;

export const isByTerminal = (order: Known) => !mayBeOurs(order) && delayOf(order) < FASTEST;

/** Who has accepted an order, where no answer to this device says so. `acceptedBy`: who was to do it. */
export function accepterOf(order: Known, acceptedBy: NewOrder['acceptedBy'] = 'device'): Accepter {
  // It may be another kitchen's, whose terminal is off.
  const isForAnother = mayBeOurs(order) && !standsIn(order.business?.id ?? 0);
  if (isOfKitchen(order) && !isForAnother) return 'its kitchen';
  if (acceptedBy === 'server') return 'the server';
  if (mayBeOurs(order)) return 'maybe this device';
  if (mustStaffAccept({...order, orderId: order.id, acceptedBy})) return 'staff elsewhere';
  const {arrival} = knownOrder(order.id);
  const at = acceptedAt(order);
  if (isByTerminal(order)) return 'a faster device';
  // Whoever knew of this terminal has left it the order until then, and has no paper. Had it been there, it would have
  // been faster.
  const wasAway = arrival !== 'event' || at === undefined || wasAwayAt(at);
  return delayOf(order) >= headStart(true) - AHEAD && wasAway ? 'a phone' : 'nobody knows';
}

export const isToCook = ({orderStatus}: Known) => !isCancelled(orderStatus) && !isCooked(orderStatus);

/** Of what staff accept here: they may have switched tickets off, on printers built in. A kitchen prints its own. */
export const isTicketWanted = (order: Known) => getStore().getState().storage.auto_print_receipt && !isOfKitchen(order);

/** Be it one that shows the confirmation of the government's campaign. */
export async function hasTicket(orderId: number) {
  if (knownOrder(orderId).tickets?.length) return true;
  return (await isPrintedOrder(orderId, {})) || isPrintedOrder(orderId, {isRestaurantConfirmedGovernmentOrder: true});
}

/**
 * Prints the order's ticket, asks staff whether there is one, or leaves it to others: once for each order. Gives
 * whether there is paper, and never fails. `order`: as it is by now, where that is known. `place`: as it was when the
 * order was accepted.
 */
export async function seeToTicket(
  told: Accepter,
  ticket: Pick<Parameters<typeof printTicket>[0], 'businessId' | 'orderId' | 'edit' | 'order'>,
  order?: Known,
  place = placeOf(ticket.businessId, told),
): Promise<boolean> {
  const {businessId, orderId} = ticket;
  const isByStaff = told === 'staff here';
  if (order && isOfKitchen(order)) {
    // Printed where staff have pressed the button elsewhere, two would cook. They know of it, wherever they are.
    if (isByStaff) return seeToTicket('its kitchen', ticket, order, place === 'here' ? place : 'back');
    // So they would where staff only look at another kitchen that has a terminal.
    const isForAnother = told === 'this device' && place === 'here' && !standsIn(businessId);
    if (isForAnother) return seeToTicket('maybe this device', ticket, order, place);
  }
  const isStillSignedIn = rememberUser();
  const {acceptedBy, isPressed, verdict: before} = knownOrder(orderId);
  // No event knows better.
  const by = acceptedBy === 'this device' ? acceptedBy : told;
  const isDecided = () => !isByStaff && (knownOrder(orderId).verdict ?? 'unseen') !== 'unseen';
  if (isDecided()) return false;

  // What staff have pressed for waits for nothing here, where there is a printer.
  const [alone, beside] = verdicts[by][before === 'unseen' && place === 'here' && !isByStaff ? 'back' : place];
  let verdict = alone === beside || !(await hasOtherTerminal(businessId)) ? alone : beside;
  if (order && (!isToCook(order) || (isByStaff && !isTicketWanted(order)))) verdict = 'leave';
  const isReady = isByStaff ? PrinterFactory.hasPrinter() : hasPrinter();
  // The app may end while it looks for the printer. All else its next start finds by itself.
  const isKept = isByStaff && verdict === 'print' && !isReady;
  if (isKept) await keepUnseen(orderId, by);
  if (verdict === 'print' || verdict === 'ask') {
    // What staff accept never comes out of a printer on USB by itself.
    if (!isReady && !(await findPrinter(isByStaff))) verdict = hasPrinter() ? 'leave' : 'unseen';
    else if ((verdict === 'ask' || !isByStaff) && (await hasTicket(orderId))) verdict = 'leave';
  }
  // Staff may have pressed the button meanwhile, or gone.
  if (!isStillSignedIn() || isDecided() || knownOrder(orderId).isPressed !== isPressed) return false;

  note(ticket, {verdict, acceptedBy: by});
  // Until staff have read the question, too.
  const isOpen = verdict === 'unseen' || verdict === 'ask';
  if (isKept || isOpen || before === 'unseen') await keepUnseen(orderId, isOpen ? by : undefined);
  if (verdict === 'ask') askForTicket(order ?? {id: orderId});
  if (verdict !== 'print') return false;
  if (by === 'its kitchen') await getStore().dispatch(actionsPrinterQueue.print(orderId, businessId));
  // The order may be cancelled since the printer was looked for: then it is loaded anew.
  const wanted = {...ticket, order: isReady ? ticket.order : undefined, isBuiltIn: isByStaff};
  const [isPrinted] = by === 'its kitchen' ? [] : await execPromise(printTicket(wanted));
  return Boolean(isPrinted);
}
