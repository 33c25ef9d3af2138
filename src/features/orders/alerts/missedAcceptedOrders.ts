import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {inferAccepter} from '@/features/orders/order/accepter';
import {mustStaffAccept} from '@/features/orders/order/alertStaff';
import {acceptIfOwed, markForAutoAccept} from '@/features/orders/order/autoAccept';
import {isSignedIn} from '@/features/orders/order/businessOfOrder';
import {mayHaveBeenEdited} from '@/features/orders/order/editedTickets';
import {loadOrder, loadOrderWithRetry, withOrderTimeout} from '@/features/orders/order/loadOrder';
import {isTerminalAt, isTerminalBranchKnown, updateTerminalBranch} from '@/features/orders/order/terminalPlace';
import {getDevicePlace, printTicketIfDue} from '@/features/orders/order/ticketDue';
import {Lock} from '@/services/api/lock';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {areStaffBack, noteAccepted} from '@/shared/alerts/orderSounds';
import {readPendingTickets, readSeen, type Seen, saveSeen} from '@/shared/orders/acceptedOrders';
import {
  type KnownOrder,
  knownOrder,
  note,
  noteIfNew,
  type OrderIds,
  ordersWithAddition,
} from '@/shared/orders/knownOrders';
import {findOrderDetail, idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import {hasBegunWork, takeInterruptedTickets} from '@/shared/orders/savedProgress';
import {getOrderName} from '@/shared/orders/shortOrderNumber';
import {wasSilenced} from '@/shared/orders/silencedOrders';
import {loadLastTickets} from '@/shared/printing/lastTickets';
import {isPrintedOrder} from '@/shared/printing/printedOrders';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {waitForPrinter} from '@/shared/printing/printers/waitForPrinter';
import {finishTicket} from '@/shared/printing/printTicketOnce';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import {requireUserId} from '@/store/requireUserId';
import {alertAddedItems} from './addedItems';
import {endAlertIfHandled, handleNewOrder} from './newOrder';
import {type OrderEvent, readAutoAcceptType} from './orderEvent';
import {eventOf, isTestMode, LONG_AGO_MS, loadAllOrders, withSettingOfOrder} from './orderSearch';

// Searches for accepted orders whose events this device has missed. Alerts staff to these orders, and prints their
// tickets.
// - Each search saves which orders and shops it has seen (`Seen`). Orders that no earlier search has seen are new here.
// - If the device itself is new to a shop, it can't know which of the shop's orders have a ticket. So it asks staff about
//   these older orders: see `isOlderThanDevice`.
// - If this device couldn't decide yet about an order's ticket, its verdict is "unseen". It is decided here once the
//   device has a printer, and staff at it take care of the shop.

/** What the searches so far have seen. Undefined before the first search. Also saved for the next start of the app. */
let newestSeen: Seen | undefined;

let signedInAt: number | undefined;

/** Call this after each change of the store. After a sign-out, forgets what the searches have seen. */
export function followSession() {
  signedInAt = isSignedIn() ? (signedInAt ?? Date.now()) : undefined;
  if (!signedInAt) newestSeen = undefined;
}

/** If this device is new to a shop, orders that were accepted earlier than this may be cooked already. */
const RECENT_MS = 2 * 60_000;

const hasSeenShop = ({businessIds}: Seen, {business}: ListedOrder) => businessIds?.has(business?.id ?? 0) ?? true;

const getMsSinceAccepted = ({acceptedTime}: ListedOrder) => Date.now() - (acceptedTime ?? 0);

/** True if this device hasn't known of the accepted order before this search. */
const isNewHere = (order: ListedOrder, seenBefore: Seen) =>
  hasSeenShop(seenBefore, order) ? !seenBefore.orderIds.has(order.id) : getMsSinceAccepted(order) < RECENT_MS;

/**
 * True if the order was accepted before this device came to the shop, so that nobody knows whether there is a ticket.
 */
const isOlderThanDevice = (order: ListedOrder, seenBefore: Seen) =>
  !isTerminalBranchKnown() &&
  !hasSeenShop(seenBefore, order) &&
  getMsSinceAccepted(order) < LONG_AGO_MS &&
  !isTestMode();

/** True if the order may be cooked: it was accepted hours ago, or while nobody or another user was signed in here. */
function mayBeCooked(order: ListedOrder, seenBefore: Seen): boolean {
  const ageAtSignIn = (signedInAt ?? Date.now()) - (order.acceptedTime ?? 0);
  return (seenBefore.isOfOtherUser && ageAtSignIn >= RECENT_MS) || getMsSinceAccepted(order) > LONG_AGO_MS;
}

/** True for `isOlderThanDevice` orders until staff are asked about them. Only these are noted without an accepter. */
function isMarkedAsOlder(orderId: number): boolean {
  const {verdict, accepter} = knownOrder(orderId);
  return verdict === 'unseen' && !accepter;
}

/**
 * True if staff at this device take care of the order's shop. On a new device, that is the shop that they have chosen.
 */
export const isShopHandledHere = ({businessId, orderId}: OrderIds) =>
  isMarkedAsOlder(orderId)
    ? getStore().getState().branch.id === businessId
    : getDevicePlace(businessId, 'others') !== 'elsewhere';

/** For loads that can wait. A search may need the details of hundreds of orders. */
const oneByOne = new Lock();

/** Loads the order's details. Orders that don't concern this device may be hundreds, and are loaded one by one. */
function loadDetails(event: OrderEvent) {
  const isUrgent = isTerminalAt(event.businessId) && (hasPrinter() || !mustStaffAccept(event));
  const loadLater = () => oneByOne.run(() => withOrderTimeout(loadOrder(event)));
  return loadOrderWithRetry(event, isUrgent ? undefined : loadLater());
}

/**
 * True if this device has accepted or printed the order, or has begun to. It finishes such work without this search.
 */
const isOwnWork = async (orderId: number) => (await hasBegunWork(orderId)) || isPrintedOrder(orderId, {});

/**
 * Handles a missed order that is accepted already:
 * - If it may be cooked (`isMaybeCooked`), doesn't ring. Staff may be asked about its ticket.
 * - If it is this device's own work, does nothing: see `isOwnWork`.
 * - Otherwise alerts staff unless they know of it, and accepts or prints it if that is up to this device.
 */
async function catchUp(listed: ListedOrder, isMaybeCooked: boolean) {
  const {verdict, arrival} = knownOrder(listed.id);
  if (verdict && arrival) return;
  updateTerminalBranch();
  // `startWork` handles a ticket that waits for staff or for a printer. The order may still have to ring.
  const isTicketPending = verdict === 'unseen';
  const listedEvent = eventOf(listed);
  const isStillSignedIn = createSameUserCheck();
  const order = await loadDetails(listedEvent);
  if (!order || !isStillSignedIn()) {
    // The next search finds the order again.
    newestSeen?.orderIds.delete(listed.id);
    return;
  }
  const event = withSettingOfOrder(listedEvent, order);
  const accepter = inferAccepter(order, event.acceptedBy);
  if (isMaybeCooked) {
    const place = isShopHandledHere(event) ? 'late' : 'elsewhere';
    if (!isTicketPending) await printTicketIfDue(accepter, event, order, place);
    return;
  }

  const isByOthers = isTicketPending || event.acceptedBy === 'server' || accepter === 'its kitchen';
  if (!isByOthers && (await isOwnWork(order.id))) return;
  const isSilenced = await wasSilenced(order.id);
  markForAutoAccept(event);
  if (!mustStaffAccept(event) && noteIfNew(event, 'arrival', 'look') && !isSilenced) {
    // If staff have just come back to the app, a single ring is enough.
    void handleNewOrder(event, Promise.resolve(order), areStaffBack() ? 'once' : undefined);
  }
  if (knownOrder(order.id).acceptance === 'owed') await acceptIfOwed(event, order);
  else if (!isTicketPending) await printTicketIfDue(accepter, event, order);
}

/**
 * Asks staff about the tickets of the orders that are older than this device: all in one question. Doesn't store these
 * orders in the lists, since that would show toasts about old payments.
 */
async function askAboutOlderOrders(accepted: ListedOrder[]) {
  const isStillSignedIn = createSameUserCheck();
  const found: OrderDetail[] = [];
  const older = accepted.filter(({id}) => isMarkedAsOlder(id)).map(eventOf);
  if (!older.some(isShopHandledHere)) return;
  for (const event of older) {
    const {orderId, businessId} = event;
    // Staff have chosen another branch for this device, so leave this order to its own terminals for good.
    if (!isShopHandledHere(event)) {
      note(event, {verdict: 'leave'});
      continue;
    }
    const userId = requireUserId(getStore().getState());
    const [order] = await execPromise(withOrderTimeout(findOrderDetail({userId, businessId, orderId})));
    if (!isStillSignedIn()) return;
    // If the order can't be loaded, the next search tries again.
    if (order) found.push(order);
  }
  const ask = (order: OrderDetail) => {
    const accepter = inferAccepter(order, readAutoAcceptType(order.options?.autoAcceptType));
    return printTicketIfDue(accepter, idsOf(order), order, 'late');
  };
  await Promise.all(found.map(ask));
}

/**
 * How many orders to remember that earlier searches have seen, but that are not in the list now. In test mode, the list
 * leaves out all real orders. After it, they are in the list again.
 */
const MAX_UNLISTED = 1000;

/** Adds the orders and shops of a search to what earlier searches have seen. */
function addSeen(seenBefore: Seen, listed: ReadonlySet<number>): Seen {
  const earlier = [...seenBefore.orderIds].filter(id => !listed.has(id)).slice(-MAX_UNLISTED);
  const orderIds = new Set([...earlier, ...listed]);
  // In test mode the search has seen no real orders of these shops.
  if (isTestMode()) return {...seenBefore, orderIds};
  const businessIds = new Set(businessSelectors.allBusinessList(getStore().getState()).map(({id}) => id));
  return {businessIds, orderIds};
}

/**
 * Updates the alerts of an accepted order. `addedBefore`: the result of `ordersWithAddition` before the list was loaded.
 */
function updateAlerts(order: ListedOrder, event: OrderEvent, addedBefore: ReadonlySet<Readonly<KnownOrder>>) {
  const hasAddedItems = order.orderStatus === ORDER_STATUS.PENDING_ADD;
  // True if the list is newer than the addition. Each note about an order makes a new record, so an unchanged record
  // shows that nothing was noted while the list was loaded.
  const hadAddedItems = addedBefore.has(knownOrder(order.id) as KnownOrder);
  // Staff have accepted the addition on another device. The next addition has to ring again.
  if (!hasAddedItems && hadAddedItems) endAlertIfHandled(event);
  noteAccepted(event);
  // Loading an edited order prints the change.
  if (mayHaveBeenEdited(getStore().getState(), order)) fireAndForget(loadOrder(event));
  if (hasAddedItems && noteIfNew(event, 'addedItems', 'look')) fireAndForget(alertAddedItems(event));
}

/** Starts all that an accepted order still needs here: its alert, and its ticket. Returns the promises of that work. */
function startWork(order: ListedOrder, event: OrderEvent, seenBefore: Seen): Promise<unknown>[] {
  const work: Promise<unknown>[] = [];
  const {verdict, accepter} = knownOrder(order.id);
  const isToCook = order.orderStatus !== ORDER_STATUS.READY_TO_PICK_UP;
  if (isToCook && isNewHere(order, seenBefore)) work.push(catchUp(order, mayBeCooked(order, seenBefore)));
  else if (isToCook && !verdict && isOlderThanDevice(order, seenBefore)) note(event, {verdict: 'unseen'});

  // Staff know of the orders that they have accepted here, whichever shop they look at now.
  const canStaffAnswer = accepter === 'staff here' || isShopHandledHere(event);
  if (verdict === 'unseen' && accepter && hasPrinter() && canStaffAnswer) {
    work.push(printTicketIfDue(accepter, event, order, 'late'));
  }
  return work;
}

/** Handles the alerts and tickets of accepted orders that this device has missed. Returns all accepted orders. */
export async function searchAcceptedOrders(): Promise<ListedOrder[]> {
  // After a power cut the printer may start later than the app. Alerts come first: the next search prints the tickets.
  if (!hasPrinter()) fireAndForget(waitForPrinter());
  const addedBefore = new Set(ordersWithAddition());
  const accepted = await loadAllOrders('IN_PROGRESS_WITH_READY_TO_PICKUP');
  const interrupted = hasPrinter() ? await takeInterruptedTickets() : undefined;
  const pendingTickets = await readPendingTickets();
  const seenBefore: Seen = newestSeen ?? (await readSeen()) ?? {businessIds: new Set(), orderIds: new Set()};
  const listed = new Set(accepted.map(({id}) => id));
  const seen = addSeen(seenBefore, listed);
  newestSeen = seen;
  const listsRealOrders = getStore().getState().userSettings.value && !isTestMode();
  await loadLastTickets(orderId => !listsRealOrders || listed.has(orderId));

  const work: Promise<unknown>[] = [];
  // This terminal's own shops first: the printer may be found while the other orders are still being loaded.
  const own = new Set(accepted.filter(({business}) => isTerminalAt(business?.id ?? 0)));
  for (const order of [...own, ...accepted.filter(other => !own.has(other))]) {
    const event = eventOf(order);
    updateAlerts(order, event, addedBefore);
    // An earlier run of the app, or an earlier user, has left this ticket.
    const pendingAccepter = pendingTickets[order.id];
    if (pendingAccepter && !knownOrder(order.id).accepter) {
      note(event, {verdict: 'unseen', accepter: pendingAccepter, acceptance: 'settled'});
    }
    const progress = interrupted?.get(order.id);
    if (progress === undefined) work.push(...startWork(order, event, seenBefore));
    else fireAndForget(finishTicket(event, getOrderName(order), progress));
  }
  if (hasPrinter()) work.push(oneByOne.run(() => askAboutOlderOrders(accepted)));
  fireAndForget(saveSeenAfter(work, seen));
  return accepted;
}

let allWork: Promise<unknown> = Promise.resolve();

/** Saves what a search has seen, after all its work: if the app ends before, its next start finds the same orders. */
async function saveSeenAfter(work: Promise<unknown>[], seen: Seen) {
  allWork = Promise.allSettled([allWork, ...work]);
  await allWork;
  if (seen === newestSeen) await saveSeen(seen);
}
