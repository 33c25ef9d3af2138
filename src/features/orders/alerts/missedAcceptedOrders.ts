import {ORDER_STATUS} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {inferAccepter} from '@/features/orders/order/accepter';
import {acceptIfOwed, markForAutoAccept} from '@/features/orders/order/autoAccept';
import {mayHaveBeenEdited} from '@/features/orders/order/editedTickets';
import {loadOrder, loadOrderWithRetry, withOrderTimeout} from '@/features/orders/order/loadOrder';
import {mustStaffAccept} from '@/features/orders/order/mustStaffAccept';
import {isTerminalAt, updateTerminalBranch} from '@/features/orders/order/terminalPlace';
import {printTicketIfDue} from '@/features/orders/order/ticketDue';
import {Lock} from '@/services/api/lock';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {areStaffBack, noteAccepted} from '@/shared/alerts/orderSounds';
import {type Accepter, readPendingTickets} from '@/shared/orders/acceptedOrders';
import {knownOrder, note, noteIfNew} from '@/shared/orders/knownOrders';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {hasBegunWork, takeInterruptedTickets} from '@/shared/orders/savedProgress';
import {readSeenOrders, type SeenOrders} from '@/shared/orders/savedSeenOrders';
import {getOrderName} from '@/shared/orders/shortOrderNumber';
import {wasSilenced} from '@/shared/orders/silencedOrders';
import {forgetOldTickets} from '@/shared/printing/lastTickets';
import {isPrintedOrder} from '@/shared/printing/printedOrders';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {waitForPrinter} from '@/shared/printing/printers/waitForPrinter';
import {finishTicket} from '@/shared/printing/printTicketOnce';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import {alertAddedItems} from './addedItems';
import {handleNewOrder} from './newOrder';
import {askAboutOlderOrders, isShopHandledHere, markAsOlder} from './olderOrders';
import type {OrderEvent} from './orderEvent';
import {isTestMode, loadAllOrders, toOrderEvent, withSettingOfOrder} from './orderSearch';
import {addSeen, compareWithSeen, forgetSeen, getNewestSeen, mayBeCooked, saveSeenAfter} from './seenOrders';

// Searches for accepted orders whose events this device has missed. Alerts staff to these orders, and prints their
// tickets.
// - An order that no earlier search has seen is missed: see `seenOrders.ts`.
// - A new device can't know which orders of its shop have a ticket already: see `olderOrders.ts`.
// - A ticket is pending if this device couldn't decide about it: it had no printer, or staff looked at another shop.
//   Each search tries again. The verdict of a pending ticket is "unseen", which has nothing to do with `seenOrders.ts`.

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
  /** `printPendingTicket` or `askAboutOlderOrders` handles the ticket, so only the alert may be missing. */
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
  const mustRing = event.acceptedBy === 'server' || accepter === 'its kitchen';
  if (!isTicketPending && !mustRing && (await hasBegunHere(order.id))) return;

  const isSilenced = await wasSilenced(order.id);
  markForAutoAccept(event);
  // Staff know of an order that they had to accept.
  if (!mustStaffAccept(event)) {
    const isNews = noteIfNew(event, 'arrival', 'look');
    // If staff have just come back to the app, a single ring is enough.
    const how = areStaffBack() ? 'once' : undefined;
    if (isNews && !isSilenced) void handleNewOrder(event, Promise.resolve(order), how);
  }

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
    forgetSeen(listed.id);
    return;
  }
  const event = withSettingOfOrder(listedEvent, order);
  const accepter = inferAccepter(order, event.acceptedBy);
  const missed = {event, order, accepter, isTicketPending: verdict === 'unseen'};
  await (isMaybeCooked ? handleMaybeCooked(missed) : alertAndPrint(missed));
}

/** Updates the alerts of an accepted order. */
function updateAlerts(order: ListedOrder, event: OrderEvent) {
  const hasAddition = order.orderStatus === ORDER_STATUS.PENDING_ADD;
  noteAccepted(event);
  // If the order was edited, loading it also prints the change.
  if (mayHaveBeenEdited(getStore().getState(), order)) fireAndForget(loadOrder(event));
  if (hasAddition && noteIfNew(event, 'addedItems', 'look')) fireAndForget(alertAddedItems(event));
}

/** Catches up on an accepted order if no earlier search has seen it. Returns the promise of that work. */
function catchUpIfMissed(order: ListedOrder, event: OrderEvent, seenBefore: SeenOrders): Promise<void> | undefined {
  if (order.orderStatus === ORDER_STATUS.READY_TO_PICK_UP) return undefined;
  const comparison = compareWithSeen(order, seenBefore);
  // `askAboutOlderOrders` asks staff about all these orders later.
  if (comparison === 'older than device') markAsOlder(event);
  return comparison === 'missed' ? catchUp(order, mayBeCooked(order, seenBefore)) : undefined;
}

/** Prints a ticket that was pending before this search, or asks staff about it. Returns the promise of that work. */
function printPendingTicket(order: ListedOrder, event: OrderEvent, accepter: Accepter): Promise<unknown> | undefined {
  // Staff know of the orders that they have accepted here, whichever shop they look at now.
  const canStaffAnswer = accepter === 'staff here' || isShopHandledHere(event);
  return hasPrinter() && canStaffAnswer ? printTicketIfDue(accepter, event, order, 'late') : undefined;
}

/** Handles the alerts and tickets of accepted orders that this device has missed. Returns all accepted orders. */
export async function searchAcceptedOrders(): Promise<ListedOrder[]> {
  // After a power cut the printer may start later than the app. Alerts come first: the next search prints the tickets.
  if (!hasPrinter()) fireAndForget(waitForPrinter());
  const accepted = await loadAllOrders('IN_PROGRESS_WITH_READY_TO_PICKUP');
  const interruptedTickets = hasPrinter() ? await takeInterruptedTickets() : undefined;
  const accepterOfPendingTicket = await readPendingTickets();
  const seenBefore: SeenOrders = getNewestSeen() ??
    (await readSeenOrders()) ?? {businessIds: new Set(), orderIds: new Set()};
  const listedIds = new Set(accepted.map(({id}) => id));
  const seenNow = addSeen(seenBefore, listedIds);
  const listsRealOrders = getStore().getState().userSettings.value && !isTestMode();
  await forgetOldTickets(orderId => !listsRealOrders || listedIds.has(orderId));

  const work: (Promise<unknown> | undefined)[] = [];
  // This terminal's own shops first: the printer may be found while the other orders are still being loaded.
  const own = accepted.filter(({business}) => isTerminalAt(business?.id ?? 0));
  const ownFirst = new Set([...own, ...accepted]);
  for (const order of ownFirst) {
    const event = toOrderEvent(order);
    updateAlerts(order, event);
    // An earlier run of the app, or an earlier user, has left this ticket.
    const pendingAccepter = accepterOfPendingTicket[order.id];
    if (pendingAccepter && !knownOrder(order.id).accepter) {
      note(event, {verdict: 'unseen', accepter: pendingAccepter, acceptance: 'settled'});
    }
    const progress = interruptedTickets?.get(order.id);
    if (progress !== undefined) {
      fireAndForget(finishTicket(event, getOrderName(order), progress));
      continue;
    }
    // Read this before `catchUpIfMissed`, which may note the verdict "unseen" itself.
    const {verdict, accepter} = knownOrder(order.id);
    work.push(catchUpIfMissed(order, event, seenBefore));
    if (verdict === 'unseen' && accepter) work.push(printPendingTicket(order, event, accepter));
  }
  if (hasPrinter()) work.push(oneByOne.run(() => askAboutOlderOrders(accepted)));
  fireAndForget(saveSeenAfter(work, seenNow));
  return accepted;
}
