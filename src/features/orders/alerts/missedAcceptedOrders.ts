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
import {
  type Accepter,
  readPendingTickets,
  readSeenOrders,
  type SeenOrders,
  saveSeenOrders,
} from '@/shared/orders/acceptedOrders';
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
import {isTestMode, LONG_AGO_MS, loadAllOrders, toOrderEvent, withSettingOfOrder} from './orderSearch';

// Searches for accepted orders whose events this device has missed. Alerts staff to these orders, and prints their
// tickets.
// - Each search saves which orders and shops it has seen (`SeenOrders`). An order that no earlier search has seen is missed.
// - A new device can't know which orders of its shop have a ticket already. It asks staff about all of them at once.
// - A ticket is pending if this device couldn't decide about it: it had no printer, or staff looked at another shop.
//   Each search tries again. The verdict of a pending ticket is "unseen", which has nothing to do with `SeenOrders`.

/** What the searches so far have seen. Undefined before the first search. Also saved for the next start of the app. */
let newestSeen: SeenOrders | undefined;

let signedInAt: number | undefined;

/** Call this after each change of the store. After a sign-out, forgets what the searches have seen. */
export function followSession() {
  signedInAt = isSignedIn() ? (signedInAt ?? Date.now()) : undefined;
  if (!signedInAt) newestSeen = undefined;
}

/** If this device is new to a shop, orders that were accepted earlier than this may be cooked already. */
const RECENT_MS = 2 * 60_000;

const getMsSinceAccepted = ({acceptedTime}: ListedOrder) => Date.now() - (acceptedTime ?? 0);

/**
 * Compares an accepted order with what earlier searches have seen:
 * - "missed": this device has to catch up on the order.
 * - "older than device": the order was accepted before anybody used this device, so there may be a ticket.
 * - "handled": an earlier search has seen the order, or it is left to the devices that its shop had before.
 */
function compareWithSeen(order: ListedOrder, {businessIds, orderIds}: SeenOrders) {
  const isShopSeen = businessIds?.has(order.business?.id ?? 0) ?? true;
  if (isShopSeen) return orderIds.has(order.id) ? 'handled' : 'missed';
  const msSinceAccepted = getMsSinceAccepted(order);
  if (msSinceAccepted < RECENT_MS) return 'missed';
  // If the device knows its branch, it has been in use before, and only the shop is new to it.
  const isNewDevice = !isTerminalBranchKnown() && !isTestMode();
  return isNewDevice && msSinceAccepted < LONG_AGO_MS ? 'older than device' : 'handled';
}

/**
 * True if a missed order may be cooked: it was accepted hours ago, or some minutes before this user took the device
 * over from another user.
 */
function mayBeCooked(order: ListedOrder, {isOfOtherUser}: SeenOrders): boolean {
  if (getMsSinceAccepted(order) > LONG_AGO_MS) return true;
  const ageAtSignIn = (signedInAt ?? Date.now()) - (order.acceptedTime ?? 0);
  return Boolean(isOfOtherUser) && ageAtSignIn >= RECENT_MS;
}

/**
 * True if the order is older than this device, and staff haven't been asked about its ticket yet. Such an order is
 * noted as "unseen" without an accepter. All other pending tickets have an accepter.
 */
function isMarkedAsOlder(orderId: number): boolean {
  const {verdict, accepter} = knownOrder(orderId);
  return verdict === 'unseen' && !accepter;
}

/** True if staff at this device take care of the order's shop. */
export function isShopHandledHere({businessId, orderId}: OrderIds): boolean {
  // This device is new, and belongs to the branch that staff have opened.
  if (isMarkedAsOlder(orderId)) return getStore().getState().branch.id === businessId;
  return getDevicePlace(businessId, 'others') !== 'elsewhere';
}

/** For loads that can wait. A search may need the details of hundreds of orders. */
const oneByOne = new Lock();

/**
 * Loads the order's details, since only they tell who has accepted the order. Orders that this device probably neither
 * prints nor rings for may be hundreds, and are loaded one by one.
 */
function loadDetails(event: OrderEvent) {
  const isUrgent = isTerminalAt(event.businessId) && (hasPrinter() || !mustStaffAccept(event));
  if (isUrgent) return loadOrderWithRetry(event);
  const response = oneByOne.run(() => withOrderTimeout(loadOrder(event)));
  return loadOrderWithRetry(event, response);
}

/** True if this device has accepted or printed the order, or has begun to. */
const hasBegunHere = async (orderId: number) => (await hasBegunWork(orderId)) || isPrintedOrder(orderId, {});

/** A missed order with its details. */
type MissedOrder = {
  event: OrderEvent;
  order: OrderDetail;
  accepter: Accepter;
  /** `startWork` handles the ticket, so only the alert may be missing. */
  isTicketPending: boolean;
};

/** For a missed order that may be cooked: prints its ticket, or asks staff about it. Doesn't ring. */
async function handleMaybeCooked({event, order, accepter, isTicketPending}: MissedOrder) {
  if (isTicketPending) return;
  await printTicketIfDue(accepter, event, order, isShopHandledHere(event) ? 'late' : 'elsewhere');
}

/** Alerts staff to a missed order unless they know of it. Accepts or prints the order if that is up to this device. */
async function alertAndPrint({event, order, accepter, isTicketPending}: MissedOrder) {
  // If this device has accepted or printed the order, it finishes its work without this search. But orders that the
  // server or a cloud kitchen has accepted have to ring, even if their ticket is printed.
  const mayBeAcceptedHere = !isTicketPending && event.acceptedBy !== 'server' && accepter !== 'its kitchen';
  if (mayBeAcceptedHere && (await hasBegunHere(order.id))) return;

  const isSilenced = await wasSilenced(order.id);
  markForAutoAccept(event);
  // Staff know of an order that they had to accept.
  const needsAlert = !mustStaffAccept(event) && noteIfNew(event, 'arrival', 'look') && !isSilenced;
  // If staff have just come back to the app, a single ring is enough.
  if (needsAlert) void handleNewOrder(event, Promise.resolve(order), areStaffBack() ? 'once' : undefined);

  if (knownOrder(order.id).acceptance === 'owed') await acceptIfOwed(event, order);
  else if (!isTicketPending) await printTicketIfDue(accepter, event, order);
}

/** Loads a missed order that is accepted already, and does what its events would have led to. */
async function catchUp(listed: ListedOrder, isMaybeCooked: boolean) {
  const {verdict, arrival} = knownOrder(listed.id);
  // An event, or the search for new orders, has told this device of the order: its alert and its ticket are begun.
  if (verdict && arrival) return;
  updateTerminalBranch();
  const listedEvent = toOrderEvent(listed);
  const isStillSignedIn = createSameUserCheck();
  const order = await loadDetails(listedEvent);
  if (!order || !isStillSignedIn()) {
    // The next search finds the order again.
    newestSeen?.orderIds.delete(listed.id);
    return;
  }
  const event = withSettingOfOrder(listedEvent, order);
  const accepter = inferAccepter(order, event.acceptedBy);
  const missed = {event, order, accepter, isTicketPending: verdict === 'unseen'};
  await (isMaybeCooked ? handleMaybeCooked(missed) : alertAndPrint(missed));
}

/** Asks staff about the tickets of all orders that are older than this device, in one question. */
async function askAboutOlderOrders(accepted: ListedOrder[]) {
  const isStillSignedIn = createSameUserCheck();
  const loaded: OrderDetail[] = [];
  const olderOrders = accepted.filter(({id}) => isMarkedAsOlder(id)).map(toOrderEvent);
  if (!olderOrders.some(isShopHandledHere)) return;
  for (const event of olderOrders) {
    const {orderId, businessId} = event;
    // Staff have chosen another branch for this device, so leave this order to its own terminals for good.
    if (!isShopHandledHere(event)) {
      note(event, {verdict: 'leave'});
      continue;
    }
    const userId = requireUserId(getStore().getState());
    // Unlike `loadOrder`, this doesn't store the order, which would show toasts about old payments.
    const [order] = await execPromise(withOrderTimeout(findOrderDetail({userId, businessId, orderId})));
    if (!isStillSignedIn()) return;
    // If the order can't be loaded, the next search tries again.
    if (order) loaded.push(order);
  }
  const ask = (order: OrderDetail) => {
    const accepter = inferAccepter(order, readAutoAcceptType(order.options?.autoAcceptType));
    return printTicketIfDue(accepter, idsOf(order), order, 'late');
  };
  await Promise.all(loaded.map(ask));
}

/**
 * How many orders to remember that earlier searches have seen, but that are not in the list now. In test mode, the list
 * leaves out all real orders. After it, they are in the list again.
 */
const MAX_UNLISTED = 1000;

/** Adds the orders and shops of a search to what earlier searches have seen. */
function addSeen(seenBefore: SeenOrders, listed: ReadonlySet<number>): SeenOrders {
  const earlier = [...seenBefore.orderIds].filter(id => !listed.has(id)).slice(-MAX_UNLISTED);
  const orderIds = new Set([...earlier, ...listed]);
  // In test mode the search has seen no real orders of these shops.
  if (isTestMode()) return {...seenBefore, orderIds};
  const businessIds = new Set(businessSelectors.allBusinessList(getStore().getState()).map(({id}) => id));
  return {businessIds, orderIds};
}

/**
 * Updates the alerts of an accepted order. `recordsBefore`: the records of all orders with an addition, from before the
 * list was requested.
 */
function updateAlerts(order: ListedOrder, event: OrderEvent, recordsBefore: ReadonlySet<Readonly<KnownOrder>>) {
  const hasAddition = order.orderStatus === ORDER_STATUS.PENDING_ADD;
  // Each note about an order replaces its record. So if the order still has a record from before the request, it had an
  // addition then, and nothing was noted since.
  const hadAddition = recordsBefore.has(knownOrder(order.id) as KnownOrder);
  // Staff have accepted the addition on another device. The next addition has to ring again.
  if (hadAddition && !hasAddition) endAlertIfHandled(event);
  noteAccepted(event);
  // If the order was edited, loading it also prints the change.
  if (mayHaveBeenEdited(getStore().getState(), order)) fireAndForget(loadOrder(event));
  if (hasAddition && noteIfNew(event, 'addedItems', 'look')) fireAndForget(alertAddedItems(event));
}

/** Starts all that an accepted order still needs here: its alert, and its ticket. Returns the promises of that work. */
function startWork(order: ListedOrder, event: OrderEvent, seenBefore: SeenOrders): Promise<unknown>[] {
  const work: Promise<unknown>[] = [];
  const {verdict, accepter} = knownOrder(order.id);

  if (order.orderStatus !== ORDER_STATUS.READY_TO_PICK_UP) {
    const comparison = compareWithSeen(order, seenBefore);
    if (comparison === 'missed') work.push(catchUp(order, mayBeCooked(order, seenBefore)));
    // Marks the order for `askAboutOlderOrders`: see `isMarkedAsOlder`.
    if (comparison === 'older than device' && !verdict) note(event, {verdict: 'unseen'});
  }

  // A ticket that was pending before this search. Staff know of the orders that they have accepted here, whichever shop
  // they look at now.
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
  const recordsBefore = new Set(ordersWithAddition());
  const accepted = await loadAllOrders('IN_PROGRESS_WITH_READY_TO_PICKUP');
  const interruptedTickets = hasPrinter() ? await takeInterruptedTickets() : undefined;
  const accepterOfPendingTicket = await readPendingTickets();
  const seenBefore: SeenOrders = newestSeen ??
    (await readSeenOrders()) ?? {businessIds: new Set(), orderIds: new Set()};
  const listedIds = new Set(accepted.map(({id}) => id));
  const seenNow = addSeen(seenBefore, listedIds);
  newestSeen = seenNow;
  const listsRealOrders = getStore().getState().userSettings.value && !isTestMode();
  await loadLastTickets(orderId => !listsRealOrders || listedIds.has(orderId));

  const work: Promise<unknown>[] = [];
  // This terminal's own shops first: the printer may be found while the other orders are still being loaded.
  const isOwn = ({business}: ListedOrder) => isTerminalAt(business?.id ?? 0);
  const ownFirst = [...accepted.filter(isOwn), ...accepted.filter(order => !isOwn(order))];
  for (const order of ownFirst) {
    const event = toOrderEvent(order);
    updateAlerts(order, event, recordsBefore);
    // An earlier run of the app, or an earlier user, has left this ticket.
    const pendingAccepter = accepterOfPendingTicket[order.id];
    if (pendingAccepter && !knownOrder(order.id).accepter) {
      note(event, {verdict: 'unseen', accepter: pendingAccepter, acceptance: 'settled'});
    }
    const progress = interruptedTickets?.get(order.id);
    if (progress === undefined) work.push(...startWork(order, event, seenBefore));
    else fireAndForget(finishTicket(event, getOrderName(order), progress));
  }
  if (hasPrinter()) work.push(oneByOne.run(() => askAboutOlderOrders(accepted)));
  fireAndForget(saveSeenAfter(work, seenNow));
  return accepted;
}

let allWork: Promise<unknown> = Promise.resolve();

/** Saves what a search has seen, after all its work: if the app ends before, its next start finds the same orders. */
async function saveSeenAfter(work: Promise<unknown>[], seen: SeenOrders) {
  allWork = Promise.allSettled([allWork, ...work]);
  await allWork;
  if (seen === newestSeen) await saveSeenOrders(seen);
}
