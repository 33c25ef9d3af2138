import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {loadAllPages} from '@/base/pagedLists';
import {storeShopsTried} from '@/base/readiness';
import {tryAgain} from '@/base/tryAgain';
import {withinTime} from '@/base/withinTime';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {appState} from '@/device/appState';
import {backgroundTimer} from '@/device/backgroundTimer';
import {acceptIfOwed, acceptOwed, markForAutoAccept} from '@/features/orders/order/acceptance';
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
  addedOrders,
  forgetPreviousUserOrders,
  isAnythingOwed,
  type KnownOrder,
  knownOrder,
  mayBeTooNewForServer,
  note,
  noteIfNew,
  type OrderIds,
  unseenOrders,
} from '@/shared/orders/knownOrders';
import {isBegun, oweInterrupted, takeInterrupted} from '@/shared/orders/notedOrders';
import {findOrderDetail, idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import {keepSeen, lastSeen, readPendingTickets, type Seen} from '@/shared/orders/seenOrders';
import {getOrderName} from '@/shared/orders/shortOrderNumber';
import {recallPapers} from '@/shared/printing/lastPapers';
import {isPrintedOrder, recordUnstored} from '@/shared/printing/printedOrders';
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

// The order channel keeps nothing for a device that is away, and not every device gets push messages. So the app looks
// for itself, whenever the channel is there again, and treats what it has missed as if it had just been told.

/** Of all shops, whichever the lists show. */
async function loadAll(orderState: TGenOrderState): Promise<ListedOrder[]> {
  await ensureShopsLoaded();
  const state = getStore().getState();
  const userId = requireUserId(state);
  const businesses = businessSelectors.allBusinessList(state);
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

/** The event that would have told of the order. */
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

/** The shop may have changed its way since the order came. */
const asOrdered = (event: OrderEvent, {options}: OrderDetail): OrderEvent => ({
  ...event,
  acceptedBy: acceptedBy(options?.autoAcceptType),
});

const oneByOne = new Lock();

/** Whether it was accepted before this device came, and staff haven't been asked about it yet. */
function isFromBefore(orderId: number): boolean {
  const {verdict, accepter} = knownOrder(orderId);
  return verdict === 'unseen' && !accepter;
}

/** Whether staff here see to its orders, be it only now. A new device has no place yet, but the branch that they choose. */
const isAtHand = ({businessId, orderId}: OrderIds) =>
  isFromBefore(orderId)
    ? getStore().getState().branch.id === businessId
    : getDevicePlace(businessId, 'others') !== 'elsewhere';

/**
 * What is accepted without staff isn't among the new orders any more, and has to ring and to be printed, too. `isOld`:
 * it was accepted hours ago, or while nobody was signed in here, and may have been cooked since.
 */
async function catchUp(listed: ListedOrder, isOld: boolean) {
  const {verdict, arrival} = knownOrder(listed.id);
  if (verdict && arrival) return;
  updateTerminalBranch();
  // Its ticket waits for staff, or for a printer. It may not have been heard all the same.
  const isUnseen = verdict === 'unseen';
  const wanted = eventOf(listed);
  const isStillSignedIn = createSameUserCheck();
  // There may be hundreds, and next to none has to do with this device. Without a printer it only rings for some.
  const isUrgent = isTerminalAt(wanted.businessId) && (hasPrinter() || !mustStaffAccept(wanted));
  const load = () => withOrderTimeout(loadOrder(wanted));
  const order = await loadOrderWithRetry(wanted, isUrgent ? undefined : oneByOne.run(load));
  // The next look tries again.
  if (!order || !isStillSignedIn()) return void seenBefore?.orderIds.delete(listed.id);
  const event = asOrdered(wanted, order);
  const by = inferAccepter(order, event.acceptedBy);
  if (isOld) {
    const place = isAtHand(event) ? 'late' : 'elsewhere';
    return void (isUnseen || (await printTicketIfDue(by, event, order, place)));
  }

  // What this device has begun with goes on by itself, and knows whether a ticket is wanted.
  const isOwn = async () => (await isBegun(order.id)) || isPrintedOrder(order.id, {});
  const isByOthers = isUnseen || event.acceptedBy === 'server' || by === 'its kitchen';
  if (!isByOthers && (await isOwn())) return;
  const isAttended = await wasAttended(order.id);
  markForAutoAccept(event);
  if (!mustStaffAccept(event) && noteIfNew(event, 'arrival', 'look') && !isAttended) {
    // Nobody may have heard of it, but whoever has just come back to the app is there.
    void handleNewOrder(event, Promise.resolve(order), areStaffBack() ? 'once' : undefined);
  }
  if (knownOrder(order.id).acceptance === 'owed') await acceptIfOwed(event, order);
  else if (!isUnseen) await printTicketIfDue(by, event, order);
}

/**
 * Asks staff whether there are tickets of what was accepted before this device came: once for all of them. The orders stay
 * out of the lists, where they would tell of payments that are hours old.
 */
async function askAboutEarlier(accepted: ListedOrder[]) {
  const isStillSignedIn = createSameUserCheck();
  const found: OrderDetail[] = [];
  const earlier = accepted.filter(({id}) => isFromBefore(id)).map(eventOf);
  if (!earlier.some(isAtHand)) return;
  for (const event of earlier) {
    const {orderId, businessId} = event;
    // Other branches have terminals of their own, whoever looks there later.
    if (!isAtHand(event)) {
      note(event, {verdict: 'leave'});
      continue;
    }
    const userId = requireUserId(getStore().getState());
    const [order] = await execPromise(withOrderTimeout(findOrderDetail({userId, businessId, orderId})));
    if (!isStillSignedIn()) return;
    // Else the next look tries again.
    if (order) found.push(order);
  }
  const ask = (order: OrderDetail) =>
    printTicketIfDue(inferAccepter(order, acceptedBy(order.options?.autoAcceptType)), idsOf(order), order, 'late');
  await Promise.all(found.map(ask));
}

/** What was accepted earlier than this before a device first sees it, or another user signs in, may be cooked already. */
const RECENT = 2 * 60_000;

/** What was accepted so long before a device hears of it has long been cooked, or nobody waits for it: staff are asked. */
const LONG_AGO = 3 * 60 * 60_000;

/** While the account tries things out, the server lists test orders alone. */
const isTrying = () => Boolean(getStore().getState().userSettings.value?.testingMode);

/** Accepted orders that earlier looks have listed stay no news: after the test mode they are listed again. */
const MOST_SEEN = 1000;

/** What the looks have seen. The device keeps it for the next start. */
let seenBefore: Seen | undefined;

let signedInAt: number | undefined;

/** Ends the alert of an order that others have seen to, or that was cancelled: the alert would go on for ever. */
async function endIfHandled(ids: OrderIds) {
  const {addedItems} = knownOrder(ids.orderId);
  const answer = loadOrder(ids);
  const [known, failure] = await execPromise(answer);
  // The server has no such order, or none of the user's shops has it any more.
  const isLost = failure ? isOtherUsersShop(ids.businessId) : !known && !mayBeTooNewForServer(ids.orderId);
  if (isLost) return endAlert(ids);
  const order = await loadOrderWithRetry(ids, answer);
  // What guests have added meanwhile is newer than the answer.
  if (!order || knownOrder(ids.orderId).addedItems !== addedItems) return;
  endAlertIfHandled(asOrdered(eventOf(order), order));
}

/**
 * Loads the orders that ring here, but for those that still need somebody, as the lists say. `listed`: all orders of a look, the
 * latest last.
 */
function followAlerted(listed: ListedOrder[]) {
  const known = new Map(listed.map(order => [order.id, order]));
  for (const ids of alertedOrders()) {
    const order = known.get(ids.orderId);
    if (!order || isHandled(eventOf(order))) fireAndForget(endIfHandled(ids));
  }
}

/** `order`: missing where its details haven't come in time. */
type Missed = {event: OrderEvent; order?: OrderDetail; isUnheard: boolean};

/** After that a new order is accepted as its shop wants it, as far as this device knows. */
const LATEST_DETAILS = 60_000;

/** For a new order whose details are late: only they tell who accepts it. */
async function acceptLate(event: OrderEvent, listed: ListedOrder, answer: Promise<OrderDetail | undefined>) {
  const isStillSignedIn = createSameUserCheck();
  const [order] = await execPromise(
    withinTime(loadOrderWithRetry(event, answer), LATEST_DETAILS, 'The details are lost'),
  );
  if (!isStillSignedIn()) return;
  const own = order ? asOrdered(event, order) : event;
  // It was called as its shop wants it by now.
  if (mustStaffAccept(own)) note(own, initialAlertState(own));
  markForAutoAccept(own);
  await acceptIfOwed(own, order ?? listed);
}

/** For a new order of which nobody has told. Who accepts an order is settled when it comes, whatever its shop wants by now. */
async function findMissed(listed: ListedOrder): Promise<Missed | undefined> {
  const event = eventOf(listed);
  // The phone's own sound accepts nothing.
  const hasOnlyRung = knownOrder(listed.id).arrival === 'phone';
  if (hasOnlyRung) note(event, {arrival: 'look'});
  else if (!noteIfNew(event, 'arrival', 'look')) return undefined;
  updateTerminalBranch();
  const {dispatch, getState} = getStore();
  const answer = loadOrder(event);
  const [order] = await execPromise(withOrderTimeout(answer));
  const own = order ? asOrdered(event, order) : event;
  // Else somebody has heard of it or seen it already: on this device, where it waits for staff. Elsewhere they may have left it.
  const isWaiting = mustStaffAccept(own) && Date.now() - (listed.orderPlacedTime ?? 0) < LONG_AGO;
  const isUnheard = !hasOnlyRung && (listed.new || (isWaiting && !(await wasAttended(listed.id))));
  if (order) return {event: own, order, isUnheard};
  if (isUnheard && isInOrderLists(getState(), event.businessId)) dispatch(eventOrders.updateOrder(listed));
  fireAndForget(acceptLate(event, listed, answer));
  return {event, isUnheard};
}

/** Gives those that wait. */
async function lookForNewOrders(): Promise<ListedOrder[]> {
  const created = await loadAll('CREATED');
  const isStillSignedIn = createSameUserCheck();
  const missed = await Promise.all(created.map(findMissed));
  if (!isStillSignedIn()) return [];
  for (const {event, order, isUnheard} of missed.filter(found => found !== undefined)) {
    if (order) markForAutoAccept(event);
    if (!isUnheard || knownOrder(event.orderId).isOver) continue;
    // They ring together: each with an answer of its own would start the sound again.
    if (order) fireAndForget(handleNewOrder(event, Promise.resolve(order)));
    else alertStaff(event);
  }
  acceptOwed(created);
  return created;
}

/** Whether an earlier look of this device has seen the order's shop. */
const wasThere = ({business}: ListedOrder, {businessIds}: Seen) => businessIds?.has(business?.id ?? 0) ?? true;

/** Whether nobody here has heard of an accepted order, as far as the last look tells. */
const isNews = (order: ListedOrder, before: Seen) =>
  wasThere(order, before) ? !before.orderIds.has(order.id) : Date.now() - (order.acceptedTime ?? 0) < RECENT;

/** Gives those that are under way. */
async function lookForAcceptedOrders(): Promise<ListedOrder[]> {
  // After a power cut it may start later than the app. Then the next look sees to the tickets: what rings needn't wait.
  if (!hasPrinter()) fireAndForget(waitForPrinter());
  const added = new Set(addedOrders());
  const accepted = await loadAll('IN_PROGRESS_WITH_READY_TO_PICKUP');
  const interrupted = hasPrinter() ? await takeInterrupted() : undefined;
  const unseen = await readPendingTickets();
  const before: Seen = seenBefore ?? (await lastSeen()) ?? {businessIds: new Set(), orderIds: new Set()};
  const listed = new Set(accepted.map(({id}) => id));
  const earlier = [...before.orderIds].filter(id => !listed.has(id)).slice(-MOST_SEEN);
  const orderIds = new Set([...earlier, ...listed]);
  const businessIds = new Set(businessSelectors.allBusinessList(getStore().getState()).map(({id}) => id));
  // Of the real orders a look in test mode sees none: which shops have been looked at stays as it was.
  const seen = isTrying() ? {...before, orderIds} : {businessIds, orderIds};
  seenBefore = seen;
  const listsAll = getStore().getState().userSettings.value && !isTrying();
  await recallPapers(orderId => !listsAll || listed.has(orderId));

  const work: Promise<unknown>[] = [];
  // Its own first: its printer may be found while the others are still being loaded.
  const own = new Set(accepted.filter(({business}) => isTerminalAt(business?.id ?? 0)));
  for (const order of [...own, ...accepted.filter(one => !own.has(one))]) {
    const event = eventOf(order);
    const hasAddedItems = order.orderStatus === ORDER_STATUS.PENDING_ADD;
    // Others have accepted what its guests had added: what they add next is news.
    if (!hasAddedItems && added.has(knownOrder(order.id) as KnownOrder)) endAlertIfHandled(event);
    noteAccepted(event);
    // The kitchen may have to learn of an edit that has come about meanwhile.
    if (mayHaveChanged(getStore().getState(), order)) fireAndForget(loadOrder(event));
    if (hasAddedItems && noteIfNew(event, 'addedItems', 'look')) fireAndForget(alertAddedItems(event));

    // Of an earlier run of the app, or an earlier user. There is nothing left to accept.
    if (unseen[order.id] && !knownOrder(order.id).accepter) {
      note(event, {verdict: 'unseen', accepter: unseen[order.id], acceptance: 'settled'});
    }
    const {verdict, accepter: by} = knownOrder(order.id);
    const left = interrupted?.get(order.id);
    if (left !== undefined) {
      fireAndForget(finishTicket(event, getOrderName(order), left));
      continue;
    }
    const ageAt = (now = Date.now()) => now - (order.acceptedTime ?? 0);
    // Nobody cooks anew what is ready.
    const isToCook = order.orderStatus !== ORDER_STATUS.READY_TO_PICK_UP;
    if (isToCook && isNews(order, before)) {
      const isTakenOver = before.isOfAnother && ageAt(signedInAt) >= RECENT;
      work.push(catchUp(order, isTakenOver || ageAt() > LONG_AGO));
    } else if (
      isToCook &&
      !verdict &&
      !isTerminalBranchKnown() &&
      !wasThere(order, before) &&
      ageAt() < LONG_AGO &&
      !isTrying()
    ) {
      note(event, {verdict: 'unseen'});
    }
    // What staff have accepted here they know of, wherever they are.
    const areBack = by === 'staff here' || isAtHand(event);
    if (verdict === 'unseen' && by && hasPrinter() && areBack) work.push(printTicketIfDue(by, event, order, 'late'));
  }
  if (hasPrinter()) work.push(oneByOne.run(() => askAboutEarlier(accepted)));
  fireAndForget(keepLook(seen, work));
  return accepted;
}

let catchingUp: Promise<unknown> = Promise.resolve();

/** An app that ends before all is done finds the same news at its next start. */
async function keepLook(seen: Seen, work: Promise<unknown>[]) {
  catchingUp = Promise.allSettled([catchingUp, ...work]);
  await catchingUp;
  if (seen === seenBefore) await keepSeen(seen);
}

async function look() {
  await oweInterrupted();
  // New orders first: one that is accepted between the two questions is then in both answers, and not in neither.
  const created = await lookForNewOrders();
  const [accepted = [], failure] = await execPromise(lookForAcceptedOrders());
  followAlerted([...created, ...accepted]);
  if (failure) throw failure;
  printOwed();
}

/**
 * The order channel leaves out some shops of a large chain, and without a screen only push messages tell what the server has
 * accepted. Not every terminal gets those.
 */
function isHalfTold() {
  const shops = businessSelectors.allBusinessList(getStore().getState());
  return getMaxSubscription(shops).length < shops.length || (appState.current() === 'background' && hasPrinter());
}

/** Nobody has told the open page either what has become of its order. */
function tellOpenPage() {
  const {value} = getStore().getState().orderDetail;
  if (value) messageEmitter.emit({data: {orderId: String(value.id)}});
}

/** Over half a minute: the gateway may be away as well. */
const PAUSES = [1000, 2000, 4000, 8000, 16_000];

/** Looks now, and at every connection. While nobody tells of orders, as often as the inbox loads them. Returns what ends it. */
export function followMissedOrders(client: Client) {
  let isDue = false;
  let hasFailed = false;
  const lookSurely = async () => {
    // A look that still waits for the shops will find these orders, too.
    if (isDue) return;
    isDue = true;
    await storeShopsTried;
    isDue = false;
    tellOpenPage();
    const [, failure] = await execPromise(tryAgain(look, PAUSES, client.isConnected));
    hasFailed = failure !== undefined;
  };
  void lookSurely();
  const timer = backgroundTimer.setInterval(() => {
    // One on USB may be switched on long after the app.
    if (!hasPrinter()) void connectStarPrinter();
    void recordUnstored();
    if (hasFailed || !client.tellsAll() || isHalfTold() || isAnythingOwed()) void lookSurely();
  }, getRemoteConfigValue('timeToRefreshOrders'));
  let wasTrying = false;
  /** The real orders were missed until now. */
  const followTestMode = () => {
    const hasEnded = wasTrying && !isTrying();
    // First: to end an alert changes the store, which leads here again.
    wasTrying = isTrying();
    if (!hasEnded || !isSignedIn()) return;
    // No list shows them any more. Those on their way here needn't begin to ring either.
    for (const orderId of ownTestOrderIds) endAlert({orderId, businessId: knownOrder(orderId).businessId ?? 0});
    void lookSurely();
  };
  /** What staff look at, if tickets wait there. False until there is a printer. */
  let waiting: string | false = hasPrinter() && '';
  const followStaff = () => {
    forgetPreviousUserOrders();
    signedInAt = isSignedIn() ? (signedInAt ?? Date.now()) : undefined;
    if (!signedInAt) seenBefore = undefined;
    const before = waiting;
    const areWaiting = () => unseenOrders().some(order => !order.isOver && isAtHand(order));
    waiting = hasPrinter() && (areWaiting() ? `${getStore().getState().branch.id} ${areListsOpen()}` : '');
    if (signedInAt && waiting !== false && waiting !== before) void lookSurely();
  };
  followStaff();
  // Nothing else may change all night.
  const stops = [
    getStore().subscribe(followTestMode),
    getStore().subscribe(followStaff),
    appState.subscribe(followStaff),
  ];
  const stopListening = client.onConnectivityChange(isOpen => {
    if (isOpen) void lookSurely();
  });
  return () => {
    backgroundTimer.clearInterval(timer);
    for (const stopFollowing of stops) stopFollowing();
    stopListening();
  };
}
