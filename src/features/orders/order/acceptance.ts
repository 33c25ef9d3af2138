import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {isServerUnavailable} from '@/services/graphql/errors';
import {noteAccepted} from '@/shared/alerts/orderSounds';
import {type Accepter, noticeTerminal} from '@/shared/orders/acceptedOrders';
import {knownOrder, msSinceEvent, note, type OrderIds} from '@/shared/orders/knownOrders';
import {type AnyOrder, idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import {getStore} from '@/store/current';
import {selectUserId} from '@/store/selectUserId';
import {MAX_TERMINAL_DELAY_MS} from './acceptDelay';
import {getAgeWhenAccepted, getStaffAccepter, inferAccepter, mayBeAcceptedHere} from './accepter';
import {closeAcceptLaterAlert} from './acceptLaterAlert';
import {getTicketHold} from './editedTickets';
import {loadOrder, withOrderTimeout} from './loadOrder';
import {actionsOrder} from './operations/order';
import {trackAcceptOrder} from './orderTracking';
import {tellOrderChanged} from './overtaken';
import {isKitchenTerminalOf} from './terminalPlace';
import {isTicketPrintedOrQueued, printTicketIfDue} from './ticketDue';

// How this device accepts an order: `acceptByHand.ts` calls this after a press on the button, `autoAccept.ts` without
// staff. If the server doesn't respond, the acceptance stays owed, and the device tries again later.

export type Accepted = {
  /** The order as it is now. Null if the server will only apply the acceptance later. */
  order: OrderDetail | null;
  /** The order's accepter. Missing if the order isn't accepted yet, or if others were faster. */
  accepter?: Accepter;
  /** The failure of a press on the button, if a colleague or the customer was faster. */
  refusal?: unknown;
};

const MAX_SERVER_LAG_AFTER_TIMEOUT_MS = 5000;
const MAX_WAIT_FOR_LATER_ACCEPTANCE_MS = 10 * 60_000;

/** Returns how old the order was when this device first asked the server to accept it, in milliseconds. */
function getAgeAtFirstRequest({orderId}: OrderIds): number {
  const {unanswered} = knownOrder(orderId);
  // Allow a second of difference: the server counts the age from another moment than this device.
  return unanswered?.since ?? (msSinceEvent(orderId) ?? 0) - 1000;
}

/** Notes that the server may accept the order at any time from the first request until `milliseconds` from now. */
function noteUnanswered(ids: OrderIds, ageAtFirstRequest: number, milliseconds: number) {
  const ageNow = msSinceEvent(ids.orderId) ?? Number.POSITIVE_INFINITY;
  note(ids, {unanswered: {since: ageAtFirstRequest, until: ageNow + milliseconds}});
}

/** Asks the server once to accept the order. */
async function requestAcceptance(ids: OrderIds): Promise<Accepted> {
  const {dispatch, getState} = getStore();
  const {isPressed} = knownOrder(ids.orderId);
  const ageAtFirstRequest = getAgeAtFirstRequest(ids);

  const request = {status: ORDER_STATUS.IN_PROGRESS};
  const change = dispatch(actionsOrder.updateStatus(ids.orderId, request, {showDefaultAlert: false}));
  const [order, failure] = await execPromise(change);
  if (failure) {
    if (isServerUnavailable(failure)) {
      noteUnanswered(ids, ageAtFirstRequest, MAX_SERVER_LAG_AFTER_TIMEOUT_MS);
      // Staff who saw the order meanwhile may believe that it is accepted, so it has to ring on.
      note(ids, {isAttended: false});
    }
    throw failure;
  }
  if (!order) {
    // The server will accept the order later. Record that this device's request may be what accepts the order. After a
    // press, record nothing: staff read that the server needs time, and this device does nothing more.
    if (!isPressed) noteUnanswered(ids, ageAtFirstRequest, MAX_WAIT_FOR_LATER_ACCEPTANCE_MS);
    return {order: null};
  }
  if (isPressed) return {order, accepter: getStaffAccepter(order)};
  const businessId = order.business?.id;
  trackAcceptOrder(order, {userId: selectUserId(getState()), businessId, autoAcceptOrder: true});
  return {order, accepter: 'this device'};
}

/** True if the server names another user as the one who has accepted the order. It may name nobody. */
function isAcceptedByOtherUser({acceptedBy}: OrderDetail) {
  const userName = getStore().getState().userSettings.value?.name?.trim();
  const accepterName = acceptedBy?.trim();
  return Boolean(userName && accepterName && userName !== accepterName);
}

/**
 * Tells staff that somebody else was faster. If the order is still to be cooked, the kitchen's terminal prints its
 * ticket, and other devices ask staff whether there is a ticket.
 */
export async function handleAcceptedByOthers(order: OrderDetail) {
  const tell = () => getStore().dispatch(tellOrderChanged(order));
  tell();
  const ids = idsOf(order);
  const accepter = getStaffAccepter(order);
  if (accepter === 'staff here' && isKitchenTerminalOf(ids.businessId)) {
    await printTicketIfDue('staff elsewhere', {...ids, edit: getTicketHold(order.id)}, order);
  } else {
    // "late": asks staff about the ticket, since the order may be cooked already.
    await printTicketIfDue(accepter, ids, order, 'late');
  }
  // The question about the ticket has covered the alert. Bring the alert to the front again, since it gives the reason.
  if (knownOrder(order.id).verdict === 'ask') tell();
}

/**
 * Handles a press on "Accept" whose request has failed, although the order is accepted or over by now:
 * - If an earlier request of this device may have accepted the order, returns the order as accepted.
 * - Otherwise a colleague or the customer was faster. Tells staff so, and returns the failure as `refusal`.
 */
async function explainFailedPress(ids: OrderIds, order: OrderDetail, failure: unknown): Promise<Accepted> {
  if (mayBeAcceptedHere(order) && !isAcceptedByOtherUser(order)) return {order, accepter: getStaffAccepter(order)};
  note(ids, {silence: 'others were faster'});
  fireAndForget(handleAcceptedByOthers(order));
  return {order, refusal: failure};
}

/**
 * Returns an accepted order together with its accepter. If another terminal must have accepted the order, saves that
 * the shop has another terminal.
 */
export async function withAccepter<Order extends AnyOrder>({businessId}: OrderIds, order: Order) {
  const isAsFastAsTerminal = getAgeWhenAccepted(order) < MAX_TERMINAL_DELAY_MS;
  const mayBeByOtherTerminal = !mayBeAcceptedHere(order) && isAsFastAsTerminal;
  // If this device has a ticket of the order, it has accepted the order itself, before a restart.
  const isByOtherTerminal = mayBeByOtherTerminal && !(await isTicketPrintedOrQueued(order.id));
  if (isByOtherTerminal) await noticeTerminal(businessId);
  return {order, accepter: inferAccepter(order)};
}

/** Notes that this device has nothing left to do for the acceptance. */
export function settle(ids: OrderIds, isAccepted = true) {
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
  const [order] = await execPromise(withOrderTimeout(loadOrder(ids, {showsSpinner: isPressed})));
  if (!order || !isStillSignedIn()) throw failure;
  const isStillNew = order.orderStatus === ORDER_STATUS.CREATED;
  if (!isStillNew) return isPressed ? explainFailedPress(ids, order, failure) : withAccepter(ids, order);
  const isRefused = !isServerUnavailable(failure);
  // The order is still new, so no earlier request has accepted it either.
  if (isRefused) note(ids, {unanswered: undefined});
  if (isRefused || isLastTry) throw failure;
  return tryToAccept(ids, isStillSignedIn, true);
}

/** Notes how far the acceptance has come. `accepted`: the result, or undefined if the acceptance has failed. */
function noteResult(ids: OrderIds, accepted: Accepted | undefined) {
  const mayServerStillAccept = knownOrder(ids.orderId).unanswered !== undefined;
  if (accepted?.order || !mayServerStillAccept) settle(ids, accepted !== undefined);
  // The server accepts the order later.
  else if (accepted) note(ids, {acceptance: 'taken'});
  // This device tries again.
  else note(ids, {acceptance: 'owed'});
}

/**
 * Accepts the order. Notes the acceptance as settled, unless the server may still carry out a request of this device.
 */
export async function accept(ids: OrderIds): Promise<Accepted> {
  const isStillSignedIn = createSameUserCheck();
  const [accepted, failure] = await execPromise(tryToAccept(ids, isStillSignedIn));
  // After a sign-out, note nothing: the progress that is saved on the device counts at the next sign-in.
  if (isStillSignedIn()) noteResult(ids, accepted);
  if (!accepted) throw failure;
  return accepted;
}

export const isStillOwed = ({orderId}: OrderIds) => knownOrder(orderId).acceptance === 'owed';

/** Returns the text to store while this device accepts the order. If the app ends meanwhile, its next start goes on. */
export const getProgressText = ({businessId}: OrderIds, isPressed = false) =>
  `${isPressed ? 'pressed' : 'asked'} ${businessId}` as const;
