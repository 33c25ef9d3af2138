import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {showFailureWithTitle} from '@/base/showFailure';
import {wait} from '@/base/wait';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {isServerUnavailable} from '@/services/graphql/errors';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {noteAccepted} from '@/shared/alerts/orderSounds';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {
  knownOrder,
  mayBeTooNewForServer,
  msSinceEvent,
  note,
  type OrderIds,
  owedAcceptances,
} from '@/shared/orders/knownOrders';
import {runWithSavedProgress} from '@/shared/orders/notedOrders';
import {idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import {type Accepter, hasOtherTerminal, noticeTerminal} from '@/shared/orders/seenOrders';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {waitForPrinter} from '@/shared/printing/printers/waitForPrinter';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import {selectUserId} from '@/store/selectUserId';
import {whenState} from '@/store/whenState';
import {alertStaff, mustStaffAccept, type NewOrder} from './alertStaff';
import {changeAutomatically, isChanging} from './changeOrderUnlessBusy';
import {getFailureTitle} from './getFailureTitle';
import {loadOrder, loadOrderWithRetry, withOrderTimeout} from './loadOrder';
import {actionsOrder} from './operations/order';
import {closeAcceptLaterAlert, tellNotAccepted} from './operations/orderStatus';
import {trackAcceptOrder} from './orderTracking';
import {tellOrderChanged} from './overtaken';
import {
  type AnyOrder,
  acceptDelayMs,
  getAgeWhenAccepted,
  getDevicePlace,
  getStaffAccepter,
  inferAccepter,
  isTicketPrintedOrQueued,
  mayBeAcceptedHere,
  printTicketIfDue,
} from './ticketDue';

// How this device accepts an order: by itself, or since staff have pressed the button. The acceptance stays owed until
// the server has responded. `ticketDue.ts` decides whether the ticket is printed here.

type Accepted = {
  /** The order as it is now. Null if the server will only apply the acceptance later. */
  order: OrderDetail | null;
  /** Who has accepted the order. Missing if the caller needn't handle the ticket. */
  accepter?: Accepter;
  /** The failure of a press on the button, if a colleague or the customer was faster. */
  refusal?: unknown;
};

/** A request without a response may have accepted the order up to so many milliseconds after the app gave it up. */
const LATEST_EFFECT = 5000;

/** The same if the server has said that it applies the acceptance later. Staff read that this takes some minutes. */
const LATEST_DELAYED_EFFECT = 10 * 60_000;

/** Asks the server once to accept the order. */
async function requestAcceptance(ids: OrderIds): Promise<Accepted> {
  const {dispatch, getState} = getStore();
  const {isPressed, unanswered} = knownOrder(ids.orderId);
  // Allow a second of difference: the server counts the age of the order from another moment than this device.
  const since = unanswered?.since ?? (msSinceEvent(ids.orderId) ?? 0) - 1000;
  const noteUnanswered = (latestEffect: number) =>
    note(ids, {unanswered: {since, until: (msSinceEvent(ids.orderId) ?? Number.POSITIVE_INFINITY) + latestEffect}});
  const request = {status: ORDER_STATUS.IN_PROGRESS};
  const change = dispatch(actionsOrder.updateStatus(ids.orderId, request, {showDefaultAlert: false}));
  const [order, failure] = await execPromise(change);
  if (failure) {
    if (isServerUnavailable(failure)) {
      noteUnanswered(LATEST_EFFECT);
      // Staff who saw the order meanwhile may believe that it is accepted, so it has to ring on.
      note(ids, {isAttended: false});
    }
    throw failure;
  }
  if (!order) {
    // The server may have told another device the same, so it is open who accepts the order. After a press nothing else
    // follows: staff read that the order will be accepted later.
    if (!isPressed) noteUnanswered(LATEST_DELAYED_EFFECT);
    return {order: null};
  }
  if (!isPressed) {
    const businessId = order.business?.id;
    trackAcceptOrder(order, {userId: selectUserId(getState()), businessId, autoAcceptOrder: true});
  }
  return {order, accepter: isPressed ? getStaffAccepter(order) : 'this device'};
}

/** True if the server names another user as the one who has accepted the order. It may name nobody. */
function isAcceptedByOtherUser({acceptedBy}: OrderDetail) {
  const userName = getStore().getState().userSettings.value?.name?.trim();
  const accepterName = acceptedBy?.trim();
  return Boolean(userName && accepterName && userName !== accepterName);
}

/** Tells staff that somebody else was faster. If the order is still to be cooked, asks whether there is a ticket. */
export async function handleAcceptedByOthers(order: OrderDetail) {
  const tell = () => getStore().dispatch(tellOrderChanged(order));
  tell();
  await printTicketIfDue(getStaffAccepter(order), idsOf(order), order, 'late');
  // The question about the ticket has covered the alert. Bring the alert to the front again, since it gives the reason.
  if (knownOrder(order.id).verdict === 'ask') tell();
}

/**
 * Returns what came of a press on the button whose request failed, if the order is accepted or over by now. An earlier
 * request without a response may have accepted it. Otherwise a colleague or the customer was faster.
 */
async function explainFailedPress(ids: OrderIds, order: OrderDetail, failure: unknown): Promise<Accepted> {
  if (mayBeAcceptedHere(order) && !isAcceptedByOtherUser(order)) return {order, accepter: getStaffAccepter(order)};
  note(ids, {silence: 'others were faster'});
  fireAndForget(handleAcceptedByOthers(order));
  return {order, refusal: failure};
}

/** Milliseconds. Only a terminal accepts an order so fast: people read it first, and other devices wait longer. */
const SLOWEST_TERMINAL = 3000;

/** Returns who has accepted the order before this device. That is how the device learns of other terminals. */
async function findAccepter<Order extends AnyOrder>({businessId}: OrderIds, order: Order) {
  // If there is a ticket from here, this device has accepted the order itself, before a restart.
  const isByTerminal =
    !mayBeAcceptedHere(order) &&
    getAgeWhenAccepted(order) < SLOWEST_TERMINAL &&
    !(await isTicketPrintedOrQueued(order.id));
  if (isByTerminal) await noticeTerminal(businessId);
  return {order, accepter: inferAccepter(order)};
}

/** Notes that this device has nothing left to do for the acceptance. */
function settle(ids: OrderIds, isAccepted = true) {
  note(ids, {acceptance: 'settled', unanswered: undefined});
  if (isAccepted) noteAccepted(ids);
  getStore().dispatch(closeAcceptLaterAlert(ids.orderId));
}

/**
 * Asks the server to accept the order. If that fails, loads the order to see whether it is accepted all the same.
 * Without a response, tries once more.
 */
async function tryToAccept(ids: OrderIds, isStillSignedIn: () => boolean, isLastTry = false): Promise<Accepted> {
  const [accepted, failure] = await execPromise(requestAcceptance(ids));
  if (accepted) return accepted;
  const {isPressed} = knownOrder(ids.orderId);
  if (!isStillSignedIn()) throw failure;
  const [order] = await execPromise(withOrderTimeout(loadOrder(ids, !isPressed)));
  if (!order || !isStillSignedIn()) throw failure;
  if (order.orderStatus !== ORDER_STATUS.CREATED) {
    return isPressed ? explainFailedPress(ids, order, failure) : findAccepter(ids, order);
  }
  const isRefused = !isServerUnavailable(failure);
  // The order is still new, so no earlier request has accepted it either.
  if (isRefused) note(ids, {unanswered: undefined});
  if (isRefused || isLastTry) throw failure;
  return tryToAccept(ids, isStillSignedIn, true);
}

/** Accepts the order. The acceptance stays owed while an earlier request may still have accepted the order. */
async function accept(ids: OrderIds): Promise<Accepted> {
  const isStillSignedIn = createSameUserCheck();
  const [accepted, failure] = await execPromise(tryToAccept(ids, isStillSignedIn));
  // After a sign-out, note nothing: the progress that is saved on the device counts at the next sign-in.
  if (isStillSignedIn()) {
    const isOpen = knownOrder(ids.orderId).unanswered && !accepted?.order;
    if (isOpen) note(ids, {acceptance: failure ? 'owed' : 'taken'});
    else settle(ids, accepted !== undefined);
  }
  if (!accepted) throw failure;
  return accepted;
}

const isStillOwed = ({orderId}: OrderIds) => knownOrder(orderId).acceptance === 'owed';

const progressOf = ({businessId}: OrderIds, isPressed = false) =>
  `${isPressed ? 'pressed' : 'asked'} ${businessId}` as const;

/**
 * Accepts an order since staff have pressed the button, and calls `onAccepted`. If a colleague or the customer was
 * faster, or the server can't accept the order now, it tells staff so, and fails.
 */
export function acceptByHand<Result>(order: OrderDetail, onAccepted: (accepted: Accepted) => Result): Promise<Result> {
  const ids = idsOf(order);
  const {dispatch} = getStore();
  const isStillSignedIn = createSameUserCheck();
  note(ids, {isPressed: true, acceptance: 'under way'});
  const work = async () => {
    const [accepted, failure] = await execPromise(accept(ids));
    if (!accepted) {
      // After a sign-out, the acceptance goes on at the next sign-in. If the same user is back already, note the press
      // again, since the sign-out has deleted that note.
      if (isStillSignedIn()) {
        note(ids, {isPressed: true});
        dispatch(tellNotAccepted(order, isStillOwed(ids) ? undefined : failure));
      }
      throw failure;
    }
    if (accepted.refusal) throw accepted.refusal;
    return onAccepted(accepted);
  };
  return runWithSavedProgress(ids, work, progressOf(ids, true));
}

/** Notes that this device has to accept the order, if the shop lets its devices do that. */
export function markForAutoAccept(event: NewOrder) {
  if (event.acceptedBy !== 'device' || mustStaffAccept(event)) return;
  if (!knownOrder(event.orderId).acceptance) note(event, {acceptance: 'owed'});
}

/** Leaves a new order to devices that are closer to its kitchen for a while. Returns the order as it is then. */
async function waitForOtherDevices(ids: OrderIds, order: AnyOrder): Promise<AnyOrder> {
  const {businessId, orderId} = ids;
  const isNew = order.orderStatus === ORDER_STATUS.CREATED;
  if (!isNew || knownOrder(orderId).isPressed || acceptDelayMs(businessId, false) === 0) return order;
  const startedAt = performance.now();
  // The printer may start later than the app. Without this, two terminals that restart would wait for each other.
  if (!hasPrinter()) fireAndForget(waitForPrinter());
  const hasOther = await hasOtherTerminal(businessId);
  // The wait ends if the acceptance is settled meanwhile, such as by a press on the button.
  const getDelay = () => (knownOrder(orderId).acceptance === 'under way' ? acceptDelayMs(businessId, hasOther) : 0);
  const getTimeLeft = () => startedAt + getDelay() - performance.now();
  while (getTimeLeft() > 0) {
    const delay = getDelay();
    // The delay changes if staff open or leave the shop's orders, or if a printer is found.
    await Promise.race([wait(getTimeLeft()), whenState(() => getDelay() !== delay || getTimeLeft() <= 0)]);
  }
  const [loaded] = await execPromise(withOrderTimeout(loadOrder(ids)));
  // If the order can't be loaded, an event may still have brought its list up to date.
  return loaded ?? findOrderInLists(getStore().getState().orders, orderId) ?? order;
}

/** Loads an order that another device has accepted, with retries, and sees to its ticket. */
async function printOnceLoaded(ids: OrderIds) {
  const isStillSignedIn = createSameUserCheck();
  const order = await loadOrderWithRetry(ids);
  if (!isStillSignedIn()) return;
  const {accepter = 'nobody knows'} = order ? await findAccepter(ids, order) : {};
  await printTicketIfDue(accepter, ids, order);
}

/**
 * Accepts the order without staff. If the server refuses that, staff read why, and have to accept it themselves.
 * Without a response the acceptance stays owed. Returns undefined in both cases.
 */
async function acceptAlone(ids: OrderIds, order: AnyOrder): Promise<Accepted | undefined> {
  const {dispatch} = getStore();
  const isStillSignedIn = createSameUserCheck();
  const isFirstTry = !knownOrder(ids.orderId).unanswered;
  const result = await changeAutomatically(ids.orderId, () => execPromise(accept(ids)));
  if (!result) return undefined;
  const [accepted, failure] = result;
  if (!failure || !isStillSignedIn()) return accepted;

  const isRefused = !isStillOwed(ids);
  const {isAccepted, isOver, isAlerted, ringing} = knownOrder(ids.orderId);
  if (isOver) return undefined;
  if (isRefused && isAccepted) {
    fireAndForget(printOnceLoaded(ids));
    return undefined;
  }
  // Staff have seen the order during the first try, or before a restart, and believe that it is accepted.
  const isBelievedAccepted = (isFirstTry || !isAlerted) && !ringing;
  if (isRefused || isBelievedAccepted) {
    dispatch(actionsNotification.removeLocalNotificationByOrderId(ids.orderId));
    alertStaff({...ids, customerType: order.customerType, acceptedBy: isRefused ? 'staff' : 'device'}, 'anew');
  }
  if (isRefused) showFailureWithTitle(getFailureTitle('accept', order), failure);
  return undefined;
}

/** Accepts the order if that is owed, and handles its ticket. `listed`: the newest state of the order. */
export async function acceptIfOwed(ids: OrderIds, listed: AnyOrder) {
  const {acceptance} = knownOrder(ids.orderId);
  // The server had said that it would accept the order later, and has done so now.
  const isApplied = acceptance === 'taken' && listed.orderStatus !== ORDER_STATUS.CREATED;
  if (acceptance !== 'owed' && !isApplied) return;
  const isStillSignedIn = createSameUserCheck();
  note(ids, {acceptance: 'under way'});
  // Read this before the wait. If staff open the shop's orders during it, the shop's own terminal may print already.
  const place = getDevicePlace(ids.businessId, 'this device');
  const order = await waitForOtherDevices(ids, listed);
  if (!isStillSignedIn()) return;
  // Staff have pressed the button meanwhile.
  if (knownOrder(ids.orderId).acceptance !== 'under way') return;
  const {isPressed, unanswered} = knownOrder(ids.orderId);
  // After a press, ask the server even if the order is accepted: its response tells whether staff here were first.
  const mustAsk = isPressed || order.orderStatus === ORDER_STATUS.CREATED;
  const work = async () => {
    // Staff are just accepting or cancelling the order.
    if (isChanging(ids.orderId)) return note(ids, {acceptance: 'owed'});
    const accepted = await (mustAsk ? acceptAlone(ids, order) : findAccepter(ids, order));
    if (!mustAsk) settle(ids);
    const accepter = accepted?.accepter;
    if (!accepter) return;
    await printTicketIfDue(accepter, ids, accepted.order ?? order, accepter === 'this device' ? place : undefined);
  };
  // If this device has sent no request, save no progress: after a restart, it would believe that it had.
  const isOwnWork = mustAsk || unanswered;
  await (isOwnWork ? runWithSavedProgress(ids, work, progressOf(ids, isPressed)) : work());
}

/** Accepts all orders whose acceptance is owed. `listed`: new orders that the caller has loaded. */
export function acceptAllOwed(listed: readonly ListedOrder[]) {
  for (const ids of owedAcceptances()) {
    const order = listed.find(({id}) => id === ids.orderId);
    fireAndForget(findAndAccept(ids, order));
  }
}

/** For an order that is accepted by now: finds out whether an earlier request of this device has done that. */
export function checkOwedAcceptance({orderId}: OrderIds) {
  for (const ids of owedAcceptances()) if (ids.orderId === orderId) fireAndForget(findAndAccept(ids));
}

/** `listed`: loaded if missing. A list without the order doesn't tell that it is gone, since the order may be newer. */
async function findAndAccept(ids: OrderIds, listed?: ListedOrder) {
  const isStillSignedIn = createSameUserCheck();
  const [order, failure] = await execPromise(listed ? Promise.resolve(listed) : loadOrder(ids));
  // After a sign-out, the result says nothing. The saved progress counts at the next sign-in.
  if (!isStillSignedIn()) return;
  if (order) {
    await acceptIfOwed(ids, order);
    return;
  }
  const isGone = failure ? !isServerUnavailable(failure) : !mayBeTooNewForServer(ids.orderId);
  if (!isGone) return;
  // This also deletes the progress that an earlier run of the app has saved.
  await runWithSavedProgress(ids, async () => note(ids, {acceptance: undefined}));
  getStore().dispatch(closeAcceptLaterAlert(ids.orderId));
}
