import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {loadAllPages} from '@/base/pagedLists';
import {storeShopsTried} from '@/base/readiness';
import {retryWithPauses} from '@/base/retryWithPauses';
import {withinTime} from '@/base/withinTime';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {appState} from '@/device/appState';
import {backgroundTimer} from '@/device/backgroundTimer';
import {acceptAllOwed, acceptIfOwed, markForAutoAccept} from '@/features/orders/order/acceptance';
import {alertStaff, initialAlertState, mustStaffAccept} from '@/features/orders/order/alertStaff';
import {findUserBusiness, isOtherUsersShop, isSignedIn} from '@/features/orders/order/businessOfOrder';
import {mayHaveChanged} from '@/features/orders/order/editedTickets';
import {loadOrder, loadOrderWithRetry, withOrderTimeout} from '@/features/orders/order/loadOrder';
import {messageEmitter} from '@/features/orders/order/messageEmitter';
import {isInOrderLists} from '@/features/orders/order/operations/orderDetail';
import {getOrderListConfig} from '@/features/orders/order/orderStates';
import {ownTestOrderIds} from '@/features/orders/order/ownTestOrderIds';
import {eventOrders} from '@/features/orders/order/state/orders';
import {
  areListsOpen,
  isTerminalAt,
  isTerminalBranchKnown,
  updateTerminalBranch,
} from '@/features/orders/order/terminalPlace';
import {getDevicePlace, inferAccepter, printTicketIfDue} from '@/features/orders/order/ticketDue';
import {Lock} from '@/services/api/lock';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import type {TGenOrderState} from '@/services/graphql/enums';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {areStaffBack, noteAccepted} from '@/shared/alerts/orderSounds';
import type {Client} from '@/shared/orderChannel/client';
import {wasAttended} from '@/shared/orders/attendedOrders';
import {
  forgetPreviousUserOrders,
  isAnythingOwed,
  type KnownOrder,
  knownOrder,
  mayBeTooNewForServer,
  note,
  noteIfNew,
  type OrderIds,
  ordersWithAddition,
  ordersWithUndecidedTicket,
} from '@/shared/orders/knownOrders';
import {isBegun, resumeInterruptedAcceptances, takeInterruptedTickets} from '@/shared/orders/notedOrders';
import {findOrderDetail, idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import {keepSeen, lastSeen, readPendingTickets, type Seen} from '@/shared/orders/seenOrders';
import {getOrderName} from '@/shared/orders/shortOrderNumber';
import {loadLastTickets} from '@/shared/printing/lastPapers';
import {isPrintedOrder, retryUnsavedPrints} from '@/shared/printing/printedOrders';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {connectStarPrinter, waitForPrinter} from '@/shared/printing/printers/waitForPrinter';
import {finishTicket, printOwed} from '@/shared/printing/printTicketOnce';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {ensureShopsLoaded} from '@/store/ensureShopsLoaded';
import type {ListedOrder} from '@/store/listedOrder';
import {requireUserId} from '@/store/requireUserId';
import {alertAddedItems} from './addedItems';
import {alertedOrders, endAlert, endAlertIfHandled, handleNewOrder, isHandled} from './newOrder';
import {acceptedBy, type OrderEvent} from './orderEvent';
import {getMaxSubscription} from './topics';

// The order channel keeps no messages for a device that is offline, and not every device gets push messages. So this
// device also searches the order lists for orders that it has missed, and treats them as if their events had come.

/** Loads all orders in this state, of all shops that the user may manage. */
async function loadAllOrders(orderState: TGenOrderState): Promise<ListedOrder[]> {
  await ensureShopsLoaded();
  const state = getStore().getState();
  const userId = requireUserId(state);
  const businesses = businessSelectors.allBusinessList(state);
  // The server lists the orders of cloud kitchens apart from all others.
  const modes = new Set(businesses.map(({businessInformation: {uiMode}}) => uiMode === BUSINESS_TYPE.CLOUD_KITCHEN));
  const orders: ListedOrder[] = [];
  for (const isCloudKitchen of modes) {
    const listed = await loadAllPages(async pageToken => {
      const wanted = {isCloudKitchen, orderState, daysAgo: getOrderListConfig(orderState)?.days, pageToken};
      const {my} = await getGraphqlSdk().getOrderList({userId, in: wanted});
      const {data = [], nextPage} = my?.recentOrders ?? {};
      return {data: data.flatMap(({foodOrder}) => foodOrder ?? []), nextPage};
    });
    orders.push(...listed);
  }
  return orders;
}

/** Returns the event that would have told of the listed order. */
function eventOf({id, business, customerType, orderStatus}: ListedOrder): OrderEvent {
  const businessId = business?.id ?? 0;
  const {autoAccept, autoAcceptType} = findUserBusiness(businessId)?.businessSetting ?? {};
  return {
    orderId: id,
    businessId,
    messageId: '',
    status: orderStatus,
    customerType,
    acceptedBy: acceptedBy(autoAccept ? autoAcceptType : null),
    isCampaignConfirmed: false,
    road: 'look',
  };
}

/** Takes over from the order who accepts it: the shop may have changed that setting since the order came. */
const withOwnAccepter = (event: OrderEvent, {options}: OrderDetail): OrderEvent => ({
  ...event,
  acceptedBy: acceptedBy(options?.autoAcceptType),
});

/** For loads that can wait. A search may need the details of hundreds of orders. */
const oneByOne = new Lock();

/** The server lists only test orders while the account is in test mode. */
const isTestMode = () => Boolean(getStore().getState().userSettings.value?.testingMode);

/** What earlier searches have seen. All else is new to this device. Also saved for the next start of the app. */
let seenBefore: Seen | undefined;

let signedInAt: number | undefined;

/** Milliseconds. If this device is new to a shop, orders that were accepted earlier than this may be cooked already. */
const RECENT = 2 * 60_000;

/** Milliseconds. Orders that were accepted earlier than this are cooked, or nobody waits for them. */
const LONG_AGO = 3 * 60 * 60_000;

const hasSeenShop = ({businessIds}: Seen, {business}: ListedOrder) => businessIds?.has(business?.id ?? 0) ?? true;

const getAge = ({acceptedTime}: ListedOrder) => Date.now() - (acceptedTime ?? 0);

/** True if this device hasn't known of the accepted order before this search. */
const isNewHere = (order: ListedOrder, before: Seen) =>
  hasSeenShop(before, order) ? !before.orderIds.has(order.id) : getAge(order) < RECENT;

/**
 * True if the order was accepted before this device came to the shop, so that nobody knows whether there is a ticket.
 */
const isOlderThanDevice = (order: ListedOrder, before: Seen) =>
  !isTerminalBranchKnown() && !hasSeenShop(before, order) && getAge(order) < LONG_AGO && !isTestMode();

/** True if the order may be cooked: it was accepted hours ago, or while nobody or another user was signed in here. */
function mayBeCooked(order: ListedOrder, before: Seen): boolean {
  const ageAtSignIn = (signedInAt ?? Date.now()) - (order.acceptedTime ?? 0);
  return (before.isOfAnother && ageAtSignIn >= RECENT) || getAge(order) > LONG_AGO;
}

/** True for `isOlderThanDevice` orders until staff are asked about them. Only these are noted without an accepter. */
function isMarkedAsOlder(orderId: number): boolean {
  const {verdict, accepter} = knownOrder(orderId);
  return verdict === 'unseen' && !accepter;
}

/**
 * True if staff at this device take care of the order's shop. On a new device, that is the shop that they have chosen.
 */
const isHandledHere = ({businessId, orderId}: OrderIds) =>
  isMarkedAsOlder(orderId)
    ? getStore().getState().branch.id === businessId
    : getDevicePlace(businessId, 'others') !== 'elsewhere';

/** True if this device has accepted or printed the order, or has begun to. */
const isBegunHere = async (orderId: number) => (await isBegun(orderId)) || isPrintedOrder(orderId, {});

/** Alerts staff to a missed order that is accepted already, and prints it. `isOld`: see `mayBeCooked`. */
async function catchUp(listed: ListedOrder, isOld: boolean) {
  const {verdict, arrival} = knownOrder(listed.id);
  if (verdict && arrival) return;
  updateTerminalBranch();
  // The ticket waits for staff or for a printer, and is printed apart from this. The order may still have to ring.
  const isTicketPending = verdict === 'unseen';
  const listedEvent = eventOf(listed);
  const isStillSignedIn = createSameUserCheck();
  // Hundreds of orders may be new here. Most have nothing to do with this device, and are loaded one by one.
  const isUrgent = isTerminalAt(listedEvent.businessId) && (hasPrinter() || !mustStaffAccept(listedEvent));
  const load = () => withOrderTimeout(loadOrder(listedEvent));
  const order = await loadOrderWithRetry(listedEvent, isUrgent ? undefined : oneByOne.run(load));
  if (!order || !isStillSignedIn()) {
    // The next search finds the order again.
    seenBefore?.orderIds.delete(listed.id);
    return;
  }
  const event = withOwnAccepter(listedEvent, order);
  const accepter = inferAccepter(order, event.acceptedBy);
  if (isOld) {
    if (!isTicketPending) await printTicketIfDue(accepter, event, order, isHandledHere(event) ? 'late' : 'elsewhere');
    return;
  }

  const isByOthers = isTicketPending || event.acceptedBy === 'server' || accepter === 'its kitchen';
  // This device goes on with its own orders by itself.
  if (!isByOthers && (await isBegunHere(order.id))) return;
  const isAttended = await wasAttended(order.id);
  markForAutoAccept(event);
  if (!mustStaffAccept(event) && noteIfNew(event, 'arrival', 'look') && !isAttended) {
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
  if (!older.some(isHandledHere)) return;
  for (const event of older) {
    const {orderId, businessId} = event;
    // Staff have chosen another branch for this device, so leave this one to its own terminals for good.
    if (!isHandledHere(event)) {
      note(event, {verdict: 'leave'});
      continue;
    }
    const userId = requireUserId(getStore().getState());
    const [order] = await execPromise(withOrderTimeout(findOrderDetail({userId, businessId, orderId})));
    if (!isStillSignedIn()) return;
    // If the order can't be loaded, the next search tries again.
    if (order) found.push(order);
  }
  const ask = (order: OrderDetail) =>
    printTicketIfDue(inferAccepter(order, acceptedBy(order.options?.autoAcceptType)), idsOf(order), order, 'late');
  await Promise.all(found.map(ask));
}

/**
 * Loads an order that is alerted here. Ends the alert if the order is cancelled, or if staff have seen to it elsewhere.
 */
async function endAlertIfOver(ids: OrderIds) {
  const {addedItems} = knownOrder(ids.orderId);
  const response = loadOrder(ids);
  const [known, failure] = await execPromise(response);
  // The user may have lost the shop, or the server has no such order.
  const isGone = failure ? isOtherUsersShop(ids.businessId) : !known && !mayBeTooNewForServer(ids.orderId);
  if (isGone) return endAlert(ids);
  const order = await loadOrderWithRetry(ids, response);
  // If the table has added something meanwhile, the response is stale.
  if (!order || knownOrder(ids.orderId).addedItems !== addedItems) return;
  endAlertIfHandled(withOwnAccepter(eventOf(order), order));
}

/**
 * Checks the orders that are alerted here, unless they still need staff by the lists. `listed`: the newest state last.
 */
function checkAlertedOrders(listed: ListedOrder[]) {
  const listedById = new Map(listed.map(order => [order.id, order]));
  for (const ids of alertedOrders()) {
    const order = listedById.get(ids.orderId);
    if (!order || isHandled(eventOf(order))) fireAndForget(endAlertIfOver(ids));
  }
}

type MissedOrder = {
  event: OrderEvent;
  /** Missing if the details haven't come in time. */
  order?: OrderDetail;
  /** True if staff at this device haven't learned of the order yet. */
  isUnheard: boolean;
};

/** Milliseconds. Without its details until then, a new order is accepted by the shop's present setting. */
const LATEST_DETAILS = 60_000;

/** Accepts a new order whose details are late, if this device has to. Only the details tell who accepts the order. */
async function acceptOnceLoaded(event: OrderEvent, listed: ListedOrder, response: Promise<OrderDetail | undefined>) {
  const isStillSignedIn = createSameUserCheck();
  const [order] = await execPromise(
    withinTime(loadOrderWithRetry(event, response), LATEST_DETAILS, 'The details are lost'),
  );
  if (!isStillSignedIn()) return;
  const ownEvent = order ? withOwnAccepter(event, order) : event;
  // The alert has begun by the shop's present setting, which may not be the order's.
  if (mustStaffAccept(ownEvent)) note(ownEvent, initialAlertState(ownEvent));
  markForAutoAccept(ownEvent);
  await acceptIfOwed(ownEvent, order ?? listed);
}

/** Loads a new order if its event hasn't come. Returns undefined for orders that this device knows already. */
async function findMissedOrder(listed: ListedOrder): Promise<MissedOrder | undefined> {
  const event = eventOf(listed);
  // The phone has rung for the order's push message. The order may still have to be accepted.
  const hasPhoneRung = knownOrder(listed.id).arrival === 'phone';
  if (hasPhoneRung) note(event, {arrival: 'look'});
  else if (!noteIfNew(event, 'arrival', 'look')) return undefined;
  updateTerminalBranch();
  const {dispatch, getState} = getStore();
  const response = loadOrder(event);
  const [order] = await execPromise(withOrderTimeout(response));
  const ownEvent = order ? withOwnAccepter(event, order) : event;
  // `listed.new` ends when staff open the order on any device. They may have left it there without accepting it, so it
  // rings here unless staff have seen it on this device.
  const isWaiting = mustStaffAccept(ownEvent) && Date.now() - (listed.orderPlacedTime ?? 0) < LONG_AGO;
  const isUnheard = !hasPhoneRung && (listed.new || (isWaiting && !(await wasAttended(listed.id))));
  if (order) return {event: ownEvent, order, isUnheard};
  if (isUnheard && isInOrderLists(getState(), event.businessId)) dispatch(eventOrders.updateOrder(listed));
  fireAndForget(acceptOnceLoaded(event, listed, response));
  return {event, isUnheard};
}

/** Alerts staff to missed new orders, and accepts what this device has to accept. Returns all new orders. */
async function searchNewOrders(): Promise<ListedOrder[]> {
  const created = await loadAllOrders('CREATED');
  const isStillSignedIn = createSameUserCheck();
  const missed = await Promise.all(created.map(findMissedOrder));
  if (!isStillSignedIn()) return [];
  // Alert them all in one go: otherwise the sound would start again for each order.
  for (const {event, order, isUnheard} of missed.filter(found => found !== undefined)) {
    if (order) markForAutoAccept(event);
    if (!isUnheard || knownOrder(event.orderId).isOver) continue;
    if (order) fireAndForget(handleNewOrder(event, Promise.resolve(order)));
    else alertStaff(event);
  }
  acceptAllOwed(created);
  return created;
}

/**
 * The number of orders that a search remembers beside those that it lists: after the test mode they are listed again.
 */
const MAX_SEEN = 1000;

/** Adds the orders and shops of a search to what earlier searches have seen. */
function addSeen(before: Seen, accepted: ListedOrder[]): Seen {
  const listed = new Set(accepted.map(({id}) => id));
  const earlier = [...before.orderIds].filter(id => !listed.has(id)).slice(-MAX_SEEN);
  const orderIds = new Set([...earlier, ...listed]);
  // In test mode the search has seen no real orders of these shops.
  if (isTestMode()) return {...before, orderIds};
  const businessIds = new Set(businessSelectors.allBusinessList(getStore().getState()).map(({id}) => id));
  return {businessIds, orderIds};
}

/** Updates the alerts of an accepted order. `addedBefore`: the result of `ordersWithAddition` before the list was loaded. */
function followAlerts(order: ListedOrder, event: OrderEvent, addedBefore: ReadonlySet<Readonly<KnownOrder>>) {
  const hasAddedItems = order.orderStatus === ORDER_STATUS.PENDING_ADD;
  // Each note about an order makes a new record. With the same record as before, the list is newer than the addition.
  const hadAddedItems = () => addedBefore.has(knownOrder(order.id) as KnownOrder);
  // Staff have accepted the addition on another device. The next addition has to ring again.
  if (!hasAddedItems && hadAddedItems()) endAlertIfHandled(event);
  noteAccepted(event);
  // Loading an edited order prints the change.
  if (mayHaveChanged(getStore().getState(), order)) fireAndForget(loadOrder(event));
  if (hasAddedItems && noteIfNew(event, 'addedItems', 'look')) fireAndForget(alertAddedItems(event));
}

/** Starts all that an accepted order still needs here: its alert, and its ticket. Returns the promises of that work. */
function startWork(order: ListedOrder, event: OrderEvent, before: Seen): Promise<unknown>[] {
  const work: Promise<unknown>[] = [];
  const {verdict, accepter} = knownOrder(order.id);
  const isToCook = order.orderStatus !== ORDER_STATUS.READY_TO_PICK_UP;
  if (isToCook && isNewHere(order, before)) work.push(catchUp(order, mayBeCooked(order, before)));
  else if (isToCook && !verdict && isOlderThanDevice(order, before)) note(event, {verdict: 'unseen'});

  // Staff know of the orders that they have accepted here, whichever shop they look at now.
  const canStaffAnswer = accepter === 'staff here' || isHandledHere(event);
  if (verdict === 'unseen' && accepter && hasPrinter() && canStaffAnswer) {
    work.push(printTicketIfDue(accepter, event, order, 'late'));
  }
  return work;
}

/** Handles the alerts and tickets of accepted orders that this device has missed. Returns all accepted orders. */
async function searchAcceptedOrders(): Promise<ListedOrder[]> {
  // After a power cut the printer may start later than the app. Alerts come first: the next search prints the tickets.
  if (!hasPrinter()) fireAndForget(waitForPrinter());
  const addedBefore = new Set(ordersWithAddition());
  const accepted = await loadAllOrders('IN_PROGRESS_WITH_READY_TO_PICKUP');
  const interrupted = hasPrinter() ? await takeInterruptedTickets() : undefined;
  const pendingTickets = await readPendingTickets();
  const before: Seen = seenBefore ?? (await lastSeen()) ?? {businessIds: new Set(), orderIds: new Set()};
  const seen = addSeen(before, accepted);
  seenBefore = seen;
  const listed = new Set(accepted.map(({id}) => id));
  const listsRealOrders = getStore().getState().userSettings.value && !isTestMode();
  await loadLastTickets(orderId => !listsRealOrders || listed.has(orderId));

  const work: Promise<unknown>[] = [];
  // This terminal's own shops first: the printer may be found while the other orders are still being loaded.
  const own = new Set(accepted.filter(({business}) => isTerminalAt(business?.id ?? 0)));
  for (const order of [...own, ...accepted.filter(other => !own.has(other))]) {
    const event = eventOf(order);
    followAlerts(order, event, addedBefore);
    // An earlier run of the app, or an earlier user, has left this ticket.
    const pendingAccepter = pendingTickets[order.id];
    if (pendingAccepter && !knownOrder(order.id).accepter) {
      note(event, {verdict: 'unseen', accepter: pendingAccepter, acceptance: 'settled'});
    }
    const progress = interrupted?.get(order.id);
    if (progress === undefined) work.push(...startWork(order, event, before));
    else fireAndForget(finishTicket(event, getOrderName(order), progress));
  }
  if (hasPrinter()) work.push(oneByOne.run(() => askAboutOlderOrders(accepted)));
  fireAndForget(saveSeen(seen, work));
  return accepted;
}

let allWork: Promise<unknown> = Promise.resolve();

/** Saves what a search has seen, after all its work: if the app ends before, its next start finds the same orders. */
async function saveSeen(seen: Seen, work: Promise<unknown>[]) {
  allWork = Promise.allSettled([allWork, ...work]);
  await allWork;
  if (seen === seenBefore) await keepSeen(seen);
}

async function search() {
  await resumeInterruptedAcceptances();
  // New orders first: an order that is accepted between the two requests is then in both lists, and not in neither.
  const created = await searchNewOrders();
  const [accepted = [], failure] = await execPromise(searchAcceptedOrders());
  checkAlertedOrders([...created, ...accepted]);
  if (failure) throw failure;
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

/** Milliseconds between the tries of a search, together half a minute. */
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
  void startSearch();
  const timer = backgroundTimer.setInterval(() => {
    // A printer on USB may be switched on long after the app has started.
    if (!hasPrinter()) void connectStarPrinter();
    void retryUnsavedPrints();
    if (hasFailed || !client.tellsAll() || mayMissEvents() || isAnythingOwed()) void startSearch();
  }, getRemoteConfigValue('timeToRefreshOrders'));

  let wasTestMode = false;
  /** After the test mode, ends the alerts of test orders, and searches for the real orders that were missed. */
  const followTestMode = () => {
    const hasEnded = wasTestMode && !isTestMode();
    // Set this before an alert ends: that changes the store, which calls this function again.
    wasTestMode = isTestMode();
    if (!hasEnded || !isSignedIn()) return;
    // Includes test orders that are still being loaded, so that they don't begin to ring.
    for (const orderId of ownTestOrderIds) endAlert({orderId, businessId: knownOrder(orderId).businessId ?? 0});
    void startSearch();
  };

  let hadPrinter = hasPrinter();
  /** What staff look at, while tickets of those shops are pending. Otherwise empty. */
  let viewWithTickets = '';
  /**
   * Searches again when a printer is found, or when staff look at other orders: pending tickets may be decided then.
   */
  const followStaff = () => {
    forgetPreviousUserOrders();
    signedInAt = isSignedIn() ? (signedInAt ?? Date.now()) : undefined;
    if (!signedInAt) seenBefore = undefined;

    const isPrinterNew = !hadPrinter;
    const viewBefore = viewWithTickets;
    hadPrinter = hasPrinter();
    const hasPendingTickets =
      hadPrinter && ordersWithUndecidedTicket().some(order => !order.isOver && isHandledHere(order));
    viewWithTickets = hasPendingTickets ? `${getStore().getState().branch.id} ${areListsOpen()}` : '';
    if (signedInAt && hadPrinter && (isPrinterNew || viewWithTickets !== viewBefore)) void startSearch();
  };
  followStaff();
  const stops = [
    getStore().subscribe(followTestMode),
    getStore().subscribe(followStaff),
    // Pending tickets aren't in the store, so also look for them when staff come back to the app.
    appState.subscribe(followStaff),
    client.onConnectivityChange(isOpen => {
      if (isOpen) void startSearch();
    }),
  ];
  return () => {
    backgroundTimer.clearInterval(timer);
    for (const stop of stops) stop();
  };
}
