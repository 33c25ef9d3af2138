import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {storeShopsTried} from '@/base/readiness';
import {retryWithPauses} from '@/base/retryWithPauses';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {appState} from '@/device/appState';
import {backgroundTimer} from '@/device/backgroundTimer';
import {isOtherUsersShop, isSignedIn} from '@/features/orders/order/businessOfOrder';
import {loadOrder, loadOrderWithRetry} from '@/features/orders/order/loadOrder';
import {messageEmitter} from '@/features/orders/order/messageEmitter';
import {ownTestOrderIds} from '@/features/orders/order/ownTestOrderIds';
import {areListsOpen} from '@/features/orders/order/terminalPlace';
import type {Client} from '@/shared/orderChannel/client';
import {
  forgetPreviousUserOrders,
  isAnythingOwed,
  knownOrder,
  mayBeTooNewForServer,
  type OrderIds,
  ordersWithAddition,
  ordersWithUndecidedTicket,
} from '@/shared/orders/knownOrders';
import {resumeInterruptedAcceptances} from '@/shared/orders/savedProgress';
import {loadLastTickets} from '@/shared/printing/lastTickets';
import {retryUnsavedPrints} from '@/shared/printing/printedOrders';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {connectStarPrinter} from '@/shared/printing/printers/waitForPrinter';
import {printOwed} from '@/shared/printing/printTicketOnce';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import {searchAcceptedOrders} from './missedAcceptedOrders';
import {searchNewOrders} from './missedNewOrders';
import {alertedOrders, endAlert, endAlertIfHandled, isHandled} from './newOrder';
import {isShopHandledHere} from './olderOrders';
import {isTestMode, toOrderEvent, withSettingOfOrder} from './orderSearch';
import {followSession} from './seenOrders';
import {getMaxSubscription} from './topics';

// The order channel keeps no messages for a device that is offline, and not every device gets push messages. So this
// device also searches the order lists for orders that it has missed, and treats them as if their events had come.

/** Loads an order that is alerted here. Ends the alert if the order needs no staff any more, or doesn't exist. */
async function checkAlert(ids: OrderIds) {
  const {addedItems} = knownOrder(ids.orderId);
  const firstResponse = loadOrder(ids);
  const [loaded, failure] = await execPromise(firstResponse);
  const hasLostShop = failure && isOtherUsersShop(ids.businessId);
  const doesNotExist = !failure && !loaded && !mayBeTooNewForServer(ids.orderId);
  if (hasLostShop || doesNotExist) return endAlert(ids);
  // Only retries if the first response has no order.
  const order = await loadOrderWithRetry(ids, firstResponse);
  // If the guests have ordered more meanwhile, the response is stale.
  if (!order || knownOrder(ids.orderId).addedItems !== addedItems) return;
  endAlertIfHandled(withSettingOfOrder(toOrderEvent(order), order));
}

/**
 * Checks the alerts of orders that need no staff any more according to the lists, and of orders that are in no list.
 * `listed`: new orders first. An order that was accepted meanwhile may be in it twice, and its last entry counts.
 */
function checkAlerts(listed: ListedOrder[]) {
  const listedById = new Map(listed.map(order => [order.id, order]));
  // An addition stays noted after its alert has ended. Unless the note is deleted, the next addition doesn't ring.
  const toCheck = new Map([...alertedOrders(), ...ordersWithAddition()].map(ids => [ids.orderId, ids]));
  for (const ids of toCheck.values()) {
    const order = listedById.get(ids.orderId);
    if (!order || isHandled(toOrderEvent(order))) fireAndForget(checkAlert(ids));
  }
}

async function search() {
  await resumeInterruptedAcceptances();
  // New orders first: an order that is accepted between the two requests is in both lists then. The other way round, it
  // would be in neither.
  const created = await searchNewOrders();
  const [accepted = [], failure] = await execPromise(searchAcceptedOrders());
  checkAlerts([...created, ...accepted]);
  if (failure) throw failure;
  // Prints the tickets that have failed before.
  printOwed();
}

/**
 * True if events are missing although the order channel is connected:
 * - The channel leaves out some shops of a large chain.
 * - In the background, only push messages tell what the server has accepted. Not every terminal gets those.
 */
function mayMissEvents() {
  const shops = businessSelectors.allBusinessList(getStore().getState());
  return getMaxSubscription(shops).length < shops.length || (appState.current() === 'background' && hasPrinter());
}

/** Makes the open page of an order load that order again, since events of it may be missing, too. */
function reloadOpenPage() {
  const {value} = getStore().getState().orderDetail;
  if (value) messageEmitter.emit({data: {orderId: String(value.id)}});
}

/** After a sign-out, forgets what this device knows of the orders. */
function forgetOrdersIfSignedOut() {
  forgetPreviousUserOrders();
  followSession();
}

/** After the test mode, ends the alerts of test orders, and searches for the real orders that were missed. */
function searchAfterTestMode(startSearch: () => void) {
  let wasTestMode = false;
  return getStore().subscribe(() => {
    const hasEnded = wasTestMode && !isTestMode();
    // Set this before an alert ends: that changes the store, which calls this function again.
    wasTestMode = isTestMode();
    if (!hasEnded || !isSignedIn()) return;
    // Includes test orders that are still being loaded, so that they don't begin to ring.
    for (const orderId of ownTestOrderIds) endAlert({orderId, businessId: knownOrder(orderId).businessId ?? 0});
    startSearch();
  });
}

/**
 * Returns a key that changes when staff choose another branch, or open or leave the order lists. Empty if no ticket is
 * pending in the shops that staff handle here.
 */
function getPlaceWithPendingTickets(): string {
  const hasPendingTickets = ordersWithUndecidedTicket().some(order => !order.isOver && isShopHandledHere(order));
  return hasPendingTickets ? `${getStore().getState().branch.id} ${areListsOpen()}` : '';
}

/**
 * Searches again when a printer is found, or when staff look at other orders. Only with a printer, and while staff look
 * at the order's shop, this device decides about a pending ticket: to print it, to ask staff, or to do nothing.
 */
function searchForPendingTickets(startSearch: () => void) {
  let hadPrinter = hasPrinter();
  let placeBefore = '';
  const searchIfDecidable = () => {
    const hasPrinterNow = hasPrinter();
    const isPrinterNew = hasPrinterNow && !hadPrinter;
    const place = hasPrinterNow ? getPlaceWithPendingTickets() : '';
    const isPlaceNew = hasPrinterNow && place !== placeBefore;
    hadPrinter = hasPrinterNow;
    placeBefore = place;
    if (isSignedIn() && (isPrinterNew || isPlaceNew)) startSearch();
  };
  searchIfDecidable();
  const stopWatchingStore = getStore().subscribe(searchIfDecidable);
  // Pending tickets aren't in the store, so also look for them when staff come back to the app.
  const stopWatchingApp = appState.subscribe(searchIfDecidable);
  return () => {
    stopWatchingStore();
    stopWatchingApp();
  };
}

/** Milliseconds between the attempts of a search, together half a minute. */
const PAUSES = [1000, 2000, 4000, 8000, 16_000];

/**
 * Searches for missed orders now, whenever the order channel connects, and regularly while events may be missing or
 * this device still has to accept or print something. Returns the function that ends this.
 */
export function followMissedOrders(client: Client) {
  let isWaitingForShops = false;
  let hasFailed = false;
  const startSearch = async () => {
    // The search that still waits for the shops will find the same orders.
    if (isWaitingForShops) return;
    isWaitingForShops = true;
    await storeShopsTried;
    isWaitingForShops = false;
    reloadOpenPage();
    const [, failure] = await execPromise(retryWithPauses(search, PAUSES, client.isConnected));
    hasFailed = failure !== undefined;
  };
  void loadLastTickets();
  void startSearch();
  const timer = backgroundTimer.setInterval(() => {
    // A printer on USB may be switched on long after the app has started.
    if (!hasPrinter()) void connectStarPrinter();
    void retryUnsavedPrints();
    if (hasFailed || !client.hasAllTopics() || mayMissEvents() || isAnythingOwed()) void startSearch();
  }, getRemoteConfigValue('timeToRefreshOrders'));

  forgetOrdersIfSignedOut();
  const stops = [
    searchAfterTestMode(startSearch),
    getStore().subscribe(forgetOrdersIfSignedOut),
    searchForPendingTickets(startSearch),
    client.onConnectivityChange(isOpen => {
      if (isOpen) void startSearch();
    }),
  ];
  return () => {
    backgroundTimer.clearInterval(timer);
    for (const stop of stops) stop();
  };
}
