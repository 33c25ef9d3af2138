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
  ageOf,
  knownOrder,
  mayBeTooNewForServer,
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
import {changeByItself, isChanging} from './changeOrderUnlessBusy';
import {getFailureTitle} from './getFailureTitle';
import {loadOrder, loadOrderWithRetry, withOrderTimeout} from './loadOrder';
import {actionsOrder} from './operations/order';
import {closeAcceptLaterAlert, tellNotAccepted} from './operations/orderStatus';
import {trackAcceptOrder} from './orderTracking';
import {tellOvertaken} from './overtaken';
import {
  acceptDelayMs,
  byStaff,
  delayOf,
  getDevicePlace,
  inferAccepter,
  isTicketPrintedOrQueued,
  type Known,
  mayBeOurs,
  printTicketIfDue,
} from './ticketDue';

// How this device accepts an order, by itself or because staff have pressed the button. That is owed until the server has
// answered. Whether its ticket comes out here is for `ticketDue.ts`.

type Accepted = {
  /** As the server has the order by now, or nothing when the acceptance will only show later. */
  order: OrderDetail | null;
  /** Who has accepted it. Missing where nothing follows here. */
  by?: Accepter;
  /** A colleague, or the customer, was faster than staff here. */
  refusal?: unknown;
};

/** Milliseconds. What is accepted later than this after a request was given up wasn't accepted by it. */
const LATEST_ACCEPTED = 5000;

/** The same for an acceptance that will only show later: staff read that this takes some minutes. */
const LATEST_SHOWN = 10 * 60_000;

async function requestAcceptance(ids: OrderIds): Promise<Accepted> {
  const {dispatch, getState} = getStore();
  const {isPressed, unanswered} = knownOrder(ids.orderId);
  // The server counts by whole milliseconds, from another moment than this device.
  const since = unanswered?.since ?? (ageOf(ids.orderId) ?? 0) - 1000;
  const noteUnanswered = (longest: number) =>
    note(ids, {unanswered: {since, until: (ageOf(ids.orderId) ?? Number.POSITIVE_INFINITY) + longest}});
  const request = {status: ORDER_STATUS.IN_PROGRESS};
  const change = dispatch(actionsOrder.updateStatus(ids.orderId, request, {showDefaultAlert: false}));
  const [order, failure] = await execPromise(change);
  if (failure) {
    // Staff who were there meanwhile may have taken it for accepted.
    if (isServerUnavailable(failure)) {
      noteUnanswered(LATEST_ACCEPTED);
      note(ids, {isAttended: false});
    }
    throw failure;
  }
  if (!order) {
    // Another device may have been told the same. Staff read that it will show later: nothing else follows their press.
    if (!isPressed) noteUnanswered(LATEST_SHOWN);
    return {order: null};
  }
  if (!isPressed) {
    const businessId = order.business?.id;
    trackAcceptOrder(order, {userId: selectUserId(getState()), businessId, autoAcceptOrder: true});
  }
  return {order, by: isPressed ? byStaff(order) : 'this device'};
}

/** Whether the server names somebody else as who has accepted the order. It needn't name anybody. */
function isByAnother({acceptedBy}: OrderDetail) {
  const [name, accepter] = [getStore().getState().userSettings.value?.name, acceptedBy].map(text => text?.trim());
  return Boolean(name && accepter && name !== accepter);
}

/** Others have accepted what staff were about to accept here. Nobody can tell whether they have a printer. */
export async function handleAcceptedByOthers(order: OrderDetail) {
  const tell = () => getStore().dispatch(tellOvertaken(order));
  tell();
  await printTicketIfDue(byStaff(order), idsOf(order), order, 'late');
  // Once more, before the question: it says why they are asked.
  if (knownOrder(order.id).verdict === 'ask') tell();
}

/**
 * What follows a press on the button where the order is new no more, and no answer says that this device has accepted it.
 * An earlier request may have, whose answer got lost. Else others were faster.
 */
async function goOnFrom(ids: OrderIds, order: OrderDetail, failure: unknown): Promise<Accepted> {
  if (mayBeOurs(order) && !isByAnother(order)) return {order, by: byStaff(order)};
  note(ids, {silence: 'others were faster'});
  fireAndForget(handleAcceptedByOthers(order));
  return {order, refusal: failure};
}

/** Only a terminal of the shop is as fast, also on a slow line. People read first, and others leave it the order. */
const FASTEST = 3000;

/** Somebody has accepted what this device was about to. Only by that it learns of the shop's other terminals. */
async function meetFaster<Order extends Known>({businessId}: OrderIds, order: Order) {
  // A look may have found what this device has printed itself, before its restart.
  const isByTerminal = !mayBeOurs(order) && delayOf(order) < FASTEST && !(await isTicketPrintedOrQueued(order.id));
  if (isByTerminal) await noticeTerminal(businessId);
  return {order, by: inferAccepter(order)};
}

/** There is nothing left to do, or to find out. */
function settle(ids: OrderIds, isAccepted = true) {
  note(ids, {acceptance: 'settled', unanswered: undefined});
  if (isAccepted) noteAccepted(ids);
  getStore().dispatch(closeAcceptLaterAlert(ids.orderId));
}

/**
 * Accepts the order. Without an answer this device goes on from what has become of the order, or asks once more; after that the
 * acceptance stays owed. Also where the server refuses what an earlier request may have done, until the order says who did it.
 */
async function accept(ids: OrderIds): Promise<Accepted> {
  const isStillSignedIn = createSameUserCheck();
  const tryToAccept = async (isLast = false): Promise<Accepted> => {
    const [accepted, failure] = await execPromise(requestAcceptance(ids));
    if (accepted) return accepted;
    const {isPressed} = knownOrder(ids.orderId);
    const [order] = isStillSignedIn() ? await execPromise(withOrderTimeout(loadOrder(ids, !isPressed))) : [];
    if (!order || !isStillSignedIn()) throw failure;
    if (order.orderStatus === ORDER_STATUS.CREATED) {
      if (!isServerUnavailable(failure)) note(ids, {unanswered: undefined});
      if (isLast || !isServerUnavailable(failure)) throw failure;
      return tryToAccept(true);
    }
    return isPressed ? goOnFrom(ids, order, failure) : meetFaster(ids, order);
  };
  const [accepted, failure] = await execPromise(tryToAccept());
  // Whoever signs in next goes by the note on the device.
  if (isStillSignedIn()) {
    if (knownOrder(ids.orderId).unanswered && !accepted?.order) note(ids, {acceptance: failure ? 'owed' : 'taken'});
    else settle(ids, accepted !== undefined);
  }
  if (!accepted) throw failure;
  return accepted;
}

const isStillOwed = ({orderId}: OrderIds) => knownOrder(orderId).acceptance === 'owed';

const askedNote = ({businessId}: OrderIds, isPressed = false) =>
  `${isPressed ? 'pressed' : 'asked'} ${businessId}` as const;

/** For a press on the button. `goOn` begins with what follows. Where nothing does, it tells staff why, and fails. */
export function acceptByHand<Result>(order: OrderDetail, goOn: (accepted: Accepted) => Result): Promise<Result> {
  const ids = idsOf(order);
  const {dispatch} = getStore();
  const isStillSignedIn = createSameUserCheck();
  note(ids, {isPressed: true, acceptance: 'under way'});
  const work = async () => {
    const [accepted, failure] = await execPromise(accept(ids));
    if (!accepted) {
      // After a sign-out nobody accepts it until the same user is back, who may be so by now: then the press is forgotten.
      if (isStillSignedIn()) {
        note(ids, {isPressed: true});
        dispatch(tellNotAccepted(order, isStillOwed(ids) ? undefined : failure));
      }
      throw failure;
    }
    if (accepted.refusal) throw accepted.refusal;
    return goOn(accepted);
  };
  return runWithSavedProgress(ids, work, askedNote(ids, true));
}

/** Notes that this device is to accept the order, where the business wants that. */
export function markForAutoAccept(event: NewOrder) {
  if (event.acceptedBy !== 'device' || mustStaffAccept(event)) return;
  if (!knownOrder(event.orderId).acceptance) note(event, {acceptance: 'owed'});
}

/** The order as it is when its turn has come for this device. */
async function waitForOthers(ids: OrderIds, order: Known): Promise<Known> {
  const {businessId, orderId} = ids;
  const isNew = order.orderStatus === ORDER_STATUS.CREATED;
  if (!isNew || knownOrder(orderId).isPressed || acceptDelayMs(businessId, false) === 0) return order;
  const since = performance.now();
  // A terminal may find its printer a moment after its start. Two that restart together would wait for each other.
  if (!hasPrinter()) fireAndForget(waitForPrinter());
  const hasOther = await hasOtherTerminal(businessId);
  const turn = () => (knownOrder(orderId).acceptance === 'under way' ? acceptDelayMs(businessId, hasOther) : 0);
  const left = () => since + turn() - performance.now();
  while (left() > 0) {
    const before = turn();
    // Staff may come to its orders meanwhile, or go.
    await Promise.race([wait(left()), whenState(() => turn() !== before || left() <= 0)]);
  }
  const [now] = await execPromise(withOrderTimeout(loadOrder(ids)));
  // Events may have told what this question can't.
  return now ?? findOrderInLists(getStore().getState().orders, orderId) ?? order;
}

/** For an order that others have accepted, whose details are late. They may be lost: then staff are asked. */
async function seeToLate(ids: OrderIds) {
  const isStillSignedIn = createSameUserCheck();
  const order = await loadOrderWithRetry(ids);
  if (!isStillSignedIn()) return;
  const {by = 'nobody knows'} = order ? await meetFaster(ids, order) : {};
  await printTicketIfDue(by, ids, order);
}

/**
 * Gives who has accepted it, if it is accepted. What the server refuses is told, and waits for staff from then on.
 * Without an answer the acceptance stays owed.
 */
async function acceptAlone(ids: OrderIds, order: Known): Promise<Accepted | undefined> {
  const {dispatch} = getStore();
  const isStillSignedIn = createSameUserCheck();
  const isFirst = !knownOrder(ids.orderId).unanswered;
  const [accepted, failure] = (await changeByItself(ids.orderId, () => execPromise(accept(ids)))) ?? [];
  if (!failure || !isStillSignedIn()) return accepted;
  const isRefused = !isStillOwed(ids);
  const {isAccepted, isOver, isAlerted, ringing} = knownOrder(ids.orderId);
  if (isOver) return undefined;
  if (isRefused && isAccepted) return void fireAndForget(seeToLate(ids));
  // Staff who were there meanwhile have taken it for accepted, and its notice says so. Or they were there before a restart.
  if (isRefused || ((isFirst || !isAlerted) && !ringing)) {
    dispatch(actionsNotification.removeLocalNotificationByOrderId(ids.orderId));
    alertStaff({...ids, customerType: order.customerType, acceptedBy: isRefused ? 'staff' : 'device'}, 'anew');
  }
  if (isRefused) showFailureWithTitle(getFailureTitle('accept', order), failure);
  return undefined;
}

/** Accepts the order on this device if that is owed, and sees to the ticket. `listed`: as the server has the order now. */
export async function acceptIfOwed(ids: OrderIds, listed: Known) {
  const {acceptance} = knownOrder(ids.orderId);
  const isNew = listed.orderStatus === ORDER_STATUS.CREATED;
  if (acceptance !== 'owed' && !(acceptance === 'taken' && !isNew)) return;
  const isStillSignedIn = createSameUserCheck();
  note(ids, {acceptance: 'under way'});
  // Staff may come to look at its shop when its own terminal will already take the order for one without paper, or may go.
  const place = getDevicePlace(ids.businessId, 'this device');
  const order = await waitForOthers(ids, listed);
  if (!isStillSignedIn()) return;
  // Staff have pressed the button meanwhile.
  if (knownOrder(ids.orderId).acceptance !== 'under way') return;
  const {isPressed, unanswered} = knownOrder(ids.orderId);
  // Of what staff have accepted, the server's answer to their press is still wanted.
  const isToAccept = isPressed || order.orderStatus === ORDER_STATUS.CREATED;
  const work = async () => {
    // Staff are at it, be it to accept the order or to cancel it.
    if (isChanging(ids.orderId)) return note(ids, {acceptance: 'owed'});
    const accepted = await (isToAccept ? acceptAlone(ids, order) : meetFaster(ids, order));
    if (!isToAccept) settle(ids);
    const by = accepted?.by;
    if (by) await printTicketIfDue(by, ids, accepted.order ?? order, by === 'this device' ? place : undefined);
  };
  // Else the next start would take for this device's what others have accepted.
  const hasAsked = isToAccept || unanswered;
  await (hasAsked ? runWithSavedProgress(ids, work, askedNote(ids, isPressed)) : work());
}

/** Accepts what the device has owed since the server was away. `listed`: the orders that still wait, as far as they are known. */
export function acceptOwed(listed: readonly ListedOrder[]) {
  for (const ids of owedAcceptances()) {
    const order = listed.find(({id}) => id === ids.orderId);
    fireAndForget(findAndAccept(ids, order));
  }
}

/** For an order that is accepted by now: an earlier request of this device may have done that. */
export function findOutIfOwed({orderId}: OrderIds) {
  for (const ids of owedAcceptances()) if (ids.orderId === orderId) fireAndForget(findAndAccept(ids));
}

/** A list that lacks the order says nothing: the order may be newer. */
async function findAndAccept(ids: OrderIds, listed?: ListedOrder) {
  const isStillSignedIn = createSameUserCheck();
  const [order, failure] = await execPromise(listed ? Promise.resolve(listed) : loadOrder(ids));
  // That says nothing of the order, and whoever signs in next would take a note for one of an accepted order.
  if (!isStillSignedIn()) return;
  if (order) await acceptIfOwed(ids, order);
  else if (failure ? !isServerUnavailable(failure) : !mayBeTooNewForServer(ids.orderId)) {
    // An earlier run of the app may have left a note.
    await runWithSavedProgress(ids, async () => note(ids, {acceptance: undefined}));
    getStore().dispatch(closeAcceptLaterAlert(ids.orderId));
  }
}
