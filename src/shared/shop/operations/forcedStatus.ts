import {execPromise} from '@/base/execPromise';
import {retryWithPauses} from '@/base/retryWithPauses';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {isRefused} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {durationUntilNextHours, getClosingEnd} from '@/shared/shop/closingDuration';
import type {Business} from '@/store/business';
import {closedUntil, staysNearlyClosedUntil} from '../closing';

// Sends the choices of staff to the server: a shop is open, or closed for some time, or follows its hours again. The
// server calls an opening or closing by staff a *forced* status.
//
// Responses may get lost, colleagues may press at the same time, and the server may keep an earlier forced status. So
// requests are retried, and a press only counts as done if the shop's status shows its result.

const SECOND = 1000;
const MINUTE = 60 * SECOND;
/** The server refuses longer closings. */
const MAX_CLOSING = 365 * 24 * 60 * MINUTE;
const RETRY_PAUSES = [SECOND, 2 * SECOND, 4 * SECOND];
export const TOO_LATE = 'Nobody waits for it any more';
const UNCHANGED = 'The shop is not as staff want it';

const silent = {showDefaultAlert: false};

/** `duration`: in milliseconds. Without it, a closing lasts until the next hours. */
export type ForcedChoice = {allowedToPlaceOrder: boolean; duration?: number};
type Choice = ForcedChoice | 'follow hours';
type Status = Business['deliveryStatus'];

export const durationUntil = (end: number) => Math.min(end - Date.now(), MAX_CLOSING);

/** True if staff have opened or closed the shop by hand, whatever its hours are. */
const isForced = (status: Status) => Boolean(status?.forceClose || status?.forceOpen);

/** A press of staff that opens or closes a shop. */
export type Press = {
  id: number;
  isSignedIn: () => boolean;
  /** False after a sign-out, or once staff have waited for `PRESS_TIMEOUT` (`runPress.ts`). */
  isAwaited: () => boolean;
  load: () => Promise<Business | undefined>;
};

/** Retries a request until the server answers or refuses it, or until it isn't wanted any more. */
export async function sendWithRetry<Response>(
  isWanted: () => boolean,
  send: () => Promise<Response>,
): Promise<Response> {
  if (!isWanted()) throw new Error(TOO_LATE);
  return retryWithPauses(send, RETRY_PAUSES, failure => isWanted() && !isRefused(failure));
}

/**
 * The newest choice of staff, by shop. `sendLatestChoice` always sends this choice, even as the retry of an earlier
 * press, so that no retry undoes a later press.
 */
const latestChoices = new Map<number, Choice>();

const sendEndOfForcedStatus = async (id: number) =>
  (await getGraphqlSdk().removeDeliveryStatus({in: {id}}, silent)).removeDeliveryStatus;

/** Returns the shop's status after the request. */
async function sendLatestChoice(id: number): Promise<Status> {
  const choice = latestChoices.get(id);
  let status: Status;
  if (choice === 'follow hours') {
    status = await sendEndOfForcedStatus(id);
  } else {
    const {businessUpdate} = await getGraphqlSdk().businessUpdate({in: {id, deliveryStatus: choice}}, silent);
    status = businessUpdate?.deliveryStatus;
  }
  const isNewestChoice = latestChoices.get(id) === choice;
  // Another press may have sent a newer choice during this request. The server may have handled the newer choice first,
  // so send the newer choice again.
  return isNewestChoice ? status : sendLatestChoice(id);
}

function sendChoice(id: number, choice: Choice, isWanted: () => boolean): Promise<Status> {
  latestChoices.set(id, choice);
  return sendWithRetry(isWanted, () => sendLatestChoice(id));
}

/** `shop`: only if it was loaded after the change. */
type Outcome = {status: Status; failure: unknown; shop?: Business};

/**
 * Returns the shop's status after a change. If a response got lost, the shop is loaded: the server may refuse the
 * retry, since the shop has changed already.
 */
async function getOutcome({isSignedIn, load}: Press, [status, failure]: [Status, unknown]): Promise<Outcome> {
  if (status) return {status, failure};
  const [shop] = await settleOrTimeOut(sendWithRetry(isSignedIn, load));
  return {status: shop?.deliveryStatus, failure, shop};
}

const changeShop = async (press: Press, choice: Choice) =>
  getOutcome(press, await execPromise(sendChoice(press.id, choice, press.isAwaited)));

export async function openShop(press: Press, choice: ForcedChoice): Promise<undefined> {
  const {status, failure} = await changeShop(press, choice);
  if (!status?.forceOpen) throw failure ?? new Error(UNCHANGED);
}

export async function endForcedStatus(press: Press): Promise<undefined> {
  const {status, failure, shop} = await changeShop(press, 'follow hours');
  // The request also confirms that the shop opens today. If the server still asks for that, the request had no effect.
  const isStillAsked = shop?.businessSetting?.showPopupManualOpen;
  if (!status || isForced(status) || isStillAsked) throw failure ?? new Error(UNCHANGED);
}

/** Sends the setting that makes the shop follow its hours. Otherwise, a forced status would never end. */
export const sendFollowsHours = ({id, isAwaited}: Press) =>
  sendWithRetry(isAwaited, () =>
    getGraphqlSdk().businessSettingUpdate({in: {id, autoOpenCloseDelivery: true}}, silent),
  );

const toClosing = (duration?: number): ForcedChoice => ({allowedToPlaceOrder: false, duration});

const withStatus = (shop: Business | undefined, status: Status) => shop && {...shop, deliveryStatus: status};

/**
 * True if `status` is a closing with another end than `before`. Don't compare with the present time: the device's clock
 * may be wrong.
 */
const isNewClosing = (status: Status, before: Status) =>
  status?.forceClose && !(before?.forceClose && before.forceStatusEndAt === status.forceStatusEndAt);

/** Closes a shop until its next hours, or for as long as it was closed before. */
function closeWithoutChosenDuration({id, isSignedIn}: Press, shop?: Business) {
  const earlierEnd = closedUntil(shop);
  const isLonger = earlierEnd > getClosingEnd(undefined, shop);
  return execPromise(sendChoice(id, toClosing(isLonger ? durationUntil(earlierEnd) : undefined), isSignedIn));
}

/**
 * Closes a shop in two steps: ends its forced status, and then sends the closing. In between, the shop takes orders. So
 * the closing is always sent, even if staff don't wait any more.
 */
export async function endForcedAndClose(press: Press, duration?: number, shop?: Business) {
  const {id, isSignedIn, isAwaited} = press;
  const choice = toClosing(duration);
  latestChoices.set(id, choice);
  const [statusBetween] = await execPromise(sendWithRetry(isAwaited, () => sendEndOfForcedStatus(id)));
  const response = await execPromise(sendWithRetry(isSignedIn, () => sendLatestChoice(id)));
  const [, closingFailure] = response;
  const isNewestChoice = latestChoices.get(id) === choice;
  if (isRefused(closingFailure) && isNewestChoice) {
    // The server may have refused the duration. Close the shop without the duration, and then show the refusal.
    const [status] = await closeWithoutChosenDuration(press, shop);
    if (status?.forceClose) throw closingFailure;
  }
  const {status, failure} = await getOutcome(press, response);
  if (isNewClosing(status, statusBetween ?? shop?.deliveryStatus)) return withStatus(shop, status);
  const isClosedAnyway = status?.forceClose;
  // If the shop may be open now, staff have to know. The alert about a refusal wouldn't say so.
  throw isClosedAnyway && failure ? failure : new Error(UNCHANGED);
}

/**
 * Closes a shop, by default until its next hours.
 * - If the server has closed it, returns the closed shop.
 * - If the shop was already closed for nearly as long, it is fine if the server keeps the earlier closing. To replace
 *   this closing, the shop would have to open for a moment, only to stay closed some minutes longer.
 * - If the server keeps another forced status, ends that status first, and closes the shop again.
 */
export async function closeShop(press: Press, chosenDuration?: number, shop?: Business) {
  const duration = chosenDuration ?? durationUntilNextHours(shop);
  const wasClosedNearlyAsLong = staysNearlyClosedUntil(shop, getClosingEnd(duration, shop));
  const choice = toClosing(duration);
  const {status, failure} = await changeShop(press, choice);
  const isClosed = wasClosedNearlyAsLong ? status?.forceClose : isNewClosing(status, shop?.deliveryStatus);
  if (isClosed) return withStatus(shop, status);

  const wasUnanswered = failure && !isRefused(failure);
  const followsHours = status && !isForced(status);
  const isStillWanted = press.isAwaited() && latestChoices.get(press.id) === choice;
  if (wasUnanswered || followsHours || !isStillWanted) throw failure ?? new Error(UNCHANGED);
  return endForcedAndClose(press, duration, shop);
}
