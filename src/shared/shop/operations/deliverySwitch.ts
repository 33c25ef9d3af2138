import {execPromise} from '@/base/execPromise';
import {hasEqualContent} from '@/base/mergeChanges';
import {retryWithPauses} from '@/base/retryWithPauses';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {showFailure} from '@/base/showFailure';
import {withinTime} from '@/base/withinTime';
import {t} from '@/i18n/i18n';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {isRefused} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsAlert} from '@/store/operations/alert';
import {reloadBusiness} from '@/store/operations/reloadBusiness';
import {changeOpening} from '@/store/operations/restaurant';
import {required} from '@/store/serverAnswer';
import {setShopStatusChanging} from '@/store/state/restaurant';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {
  type ClosingText,
  closedUntil,
  describeClosing,
  opensAround,
  staysClosedUntil,
  staysNearlyClosedUntil,
  waitsForStaff,
} from '../closing';
import {durationForToday, durationUntilNextHours, endOfClosedDay, getClosingEnd} from '../closingDuration';

// Staff open and close shops here. Each press of a button is a *choice*: the shop is open, or closed for some time, or
// follows its hours again. The server calls an opening or closing by staff a *forced* status.
//
// Responses may get lost, colleagues may press at the same time, and the server may keep an earlier forced status. So
// requests are retried, and a press only counts as done if the shop's status shows its result.

const SECOND = 1000;
const MINUTE = 60 * SECOND;
/** The server refuses longer closings. */
const MAX_CLOSING = 365 * 24 * 60 * MINUTE;
const RETRY_PAUSES = [SECOND, 2 * SECOND, 4 * SECOND];
/**
 * How long staff wait for the result of a press. Shorter than a request's timeout (25 s), so that a request that hangs
 * is never sent twice.
 */
const PRESS_TIMEOUT = 24 * SECOND;
/** Time for loading the shop, and for an earlier press to end. */
const READ_TIMEOUT = 10 * SECOND;

const TOO_LATE = 'Nobody waits for it any more';
const UNCHANGED = 'The shop is not as staff want it';

const silent = {showDefaultAlert: false};

/** `duration`: in milliseconds. Without it, a closing lasts until the next hours. */
type ForcedChoice = {allowedToPlaceOrder: boolean; duration?: number};
type Choice = ForcedChoice | 'follow hours';
type Status = Business['deliveryStatus'];

const findListedShop = (state: RootState, id: number) =>
  businessSelectors.allBusinessList(state).find(business => business.id === id);

const durationUntil = (end: number) => Math.min(end - Date.now(), MAX_CLOSING);

/** True if staff have opened or closed the shop by hand, whatever its hours are. */
const isForced = (status: Status) => Boolean(status?.forceClose || status?.forceOpen);

/**
 * Waits for the work until the timeout. Then the work goes on, but `isWaiting()` is false. Returns [result, failure].
 */
async function runWithTimeout<Result>(milliseconds: number, work: (isWaiting: () => boolean) => Promise<Result>) {
  let isWaiting = true;
  const done = work(() => isWaiting);
  const result = await execPromise(withinTime(done, milliseconds, TOO_LATE));
  isWaiting = false;
  return result;
}

/** Retries a request until the server answers or refuses it, or until it isn't wanted any more. */
async function sendWithRetry<Response>(isWanted: () => boolean, send: () => Promise<Response>): Promise<Response> {
  if (!isWanted()) throw new Error(TOO_LATE);
  return retryWithPauses(send, RETRY_PAUSES, failure => isWanted() && !isRefused(failure));
}

/** A press of staff that opens or closes a shop. */
type Press = {
  id: number;
  isSignedIn: () => boolean;
  /** False after a sign-out, or after `PRESS_TIMEOUT`. */
  isAwaited: () => boolean;
  load: () => Promise<Business | undefined>;
};

/** Returns undefined if the shop can't be loaded in time. */
async function readShop({load}: Press) {
  const [shop] = await runWithTimeout(READ_TIMEOUT, isWaiting => sendWithRetry(isWaiting, load));
  return shop;
}

/**
 * The newest choice of staff, by shop. All requests send this choice, even retries of earlier presses, so that no retry
 * undoes a later press.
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

async function openShop(press: Press, choice: ForcedChoice): Promise<undefined> {
  const {status, failure} = await changeShop(press, choice);
  if (!status?.forceOpen) throw failure ?? new Error(UNCHANGED);
}

async function endForcedStatus(press: Press): Promise<undefined> {
  const {status, failure, shop} = await changeShop(press, 'follow hours');
  // The request also confirms that the shop opens today. If the server still asks for that, the request had no effect.
  const isStillAsked = shop?.businessSetting?.showPopupManualOpen;
  if (!status || isForced(status) || isStillAsked) throw failure ?? new Error(UNCHANGED);
}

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
 * Ends a forced status, and then closes the shop. In between, the shop takes orders. So the closing is always sent,
 * even if staff don't wait any more.
 */
async function endForcedAndClose(press: Press, duration?: number, shop?: Business) {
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
  if (isClosedAnyway && failure) throw failure;
  // The shop may be open now. The alert about a refusal wouldn't say so, but the alert about `UNCHANGED` does.
  throw new Error(UNCHANGED);
}

/**
 * Closes a shop, by default until its next hours.
 * - If the server has closed it, returns the closed shop.
 * - If the shop was already closed for nearly as long, it is fine if the server keeps the earlier closing. To replace
 *   this closing, the shop would have to open for a moment, only to stay closed some minutes longer.
 * - If the server keeps another forced status, ends that status first, and closes the shop again.
 */
async function closeShop(press: Press, chosenDuration?: number, shop?: Business) {
  const duration = chosenDuration ?? durationUntilNextHours(shop);
  const wasClosedNearlyAsLong = staysNearlyClosedUntil(shop, getClosingEnd(duration, shop));
  const choice = toClosing(duration);
  const {status, failure} = await changeShop(press, choice);
  const isClosed = wasClosedNearlyAsLong ? status?.forceClose : isNewClosing(status, shop?.deliveryStatus);
  if (isClosed) return withStatus(shop, status);

  const hasServerAnswered = !failure || isRefused(failure);
  const mayKeepForcedStatus = hasServerAnswered && (!status || isForced(status));
  const isStillWanted = press.isAwaited() && latestChoices.get(press.id) === choice;
  if (mayKeepForcedStatus && isStillWanted) return endForcedAndClose(press, duration, shop);
  throw failure ?? new Error(UNCHANGED);
}

const alertClosing =
  ({title, description}: ClosingText): AppThunk =>
  dispatch =>
    dispatch(actionsAlert.setCustomAlert(title, description));

/** Shows until when the shop is closed, in place of an alert. */
type ShowClosing = (closing: ClosingText) => void;

/** Says when a closed shop opens, if staff have chosen another time. */
const showUnexpectedEnd =
  (shop: Business, duration?: number, show?: ShowClosing): AppThunk =>
  dispatch => {
    const closing = opensAround(shop, getClosingEnd(duration, shop)) ? undefined : describeClosing(shop);
    if (!closing) return;
    if (show) show(closing);
    else dispatch(alertClosing(closing));
  };

/** The second part of a press: changes the shop. Returns the shop if it is closed now. */
type SendChange = () => Promise<Business | undefined>;

/**
 * The first part of a press: looks at the shop, and returns the change to send. Undefined if the shop is as wanted
 * already, or if staff have to press again.
 */
type Plan = (press: Press) => Promise<SendChange | undefined>;

/** By shop, the newest press. It may go on after staff have stopped waiting. */
const runningPresses = new Map<number, Promise<unknown>>();

const showChangeFailure =
  (failure: unknown, isOpening: boolean, isSignedIn: () => boolean): AppThunk =>
  dispatch => {
    if (isRefused(failure)) {
      showFailure(failure);
    } else if (isSignedIn()) {
      const texts = isOpening ? 'notOpened' : 'notClosed';
      dispatch(actionsAlert.setCustomAlert(t(`open_close.${texts}.title`), t(`open_close.${texts}.description`)));
    }
  };

/**
 * Plans and sends a change, after the shop's earlier press. Returns [closed shop, failure], at the latest after
 * `PRESS_TIMEOUT` and a short wait for the reload of the shop.
 */
const planAndSend =
  (id: number, plan: Plan, isSignedIn: () => boolean): AppThunk<Promise<[Business | undefined, unknown]>> =>
  dispatch => {
    const earlierPress = runningPresses.get(id);
    let reload: Promise<unknown> | undefined;

    const work = async (isWaiting: () => boolean) => {
      const isAwaited = () => isWaiting() && isSignedIn();
      const load = async () => (isSignedIn() ? dispatch(reloadBusiness(id)) : undefined);
      // The server only has the final status after an earlier press is done.
      await runWithTimeout(READ_TIMEOUT, async () => earlierPress);
      const sendChange = await plan({id, isSignedIn, isAwaited, load});
      if (!sendChange) return undefined;
      const change = sendChange();
      // `changeOpening` waits for the change, and then reloads the shop, even if staff don't wait any more.
      reload = execPromise(dispatch(changeOpening(id, () => change)));
      return change;
    };
    const startWork = (isWaiting: () => boolean) => {
      const press = work(isWaiting);
      runningPresses.set(id, execPromise(press));
      return press;
    };

    return whileFetching(dispatch, setShopStatusChanging(id), async () => {
      const result = await runWithTimeout(PRESS_TIMEOUT, startWork);
      const [, failure] = result;
      if (!failure && reload) await settleOrTimeOut(reload);
      return result;
    });
  };

type PressOptions = {
  /** Decides whether the alert about a failure says "not opened" or "not closed". */
  isOpening: boolean;
  /** The chosen duration of a closing. Without it, the shop should open at its next hours. */
  duration?: number;
  /** Replaces the alert about a closing that ends at another time than staff have chosen. */
  show?: ShowClosing;
};

/** Runs a press from its plan to the last alert. Returns false if the press failed, after an alert has said so. */
const runPress =
  (id: number, plan: Plan, {isOpening, duration, show}: PressOptions): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isSignedIn = createSameUserCheck();
    const [closedShop, failure] = await dispatch(planAndSend(id, plan, isSignedIn));
    if (failure) {
      dispatch(showChangeFailure(failure, isOpening, isSignedIn));
      return false;
    }
    if (!waitsForStaff(findListedShop(getState(), id))) dispatch(actionsNotification.removeManualOpenNotification(id));
    if (closedShop && isSignedIn()) dispatch(showUnexpectedEnd(closedShop, duration, show));
    return true;
  };

/**
 * Loads a shop that staff want to change. If a colleague has closed it since they saw it (`seen`), an alert says until
 * when, and the result is undefined.
 */
const readUnlessClosed =
  (press: Press, seen: Business): AppThunk<Promise<Business | undefined>> =>
  async dispatch => {
    // If the shop can't be loaded, try the change all the same.
    const newest = (await readShop(press)) ?? seen;
    const closing = newest.deliveryStatus?.allowedToPlaceOrder ? undefined : describeClosing(newest);
    if (!closing || hasEqualContent(closing, describeClosing(seen))) return newest;
    dispatch(alertClosing(closing));
    return undefined;
  };

export const actionsDeliverySwitch = {
  /**
   * Opens or closes a shop.
   * - `seen`: the shop as staff saw it.
   * - `followsHours`: first makes the shop follow its hours, if it doesn't. Otherwise the change would never end.
   */
  changeByHand:
    (seen: Business, choice: ForcedChoice, followsHours = false): AppThunk<Promise<boolean>> =>
    dispatch => {
      const {id} = seen;
      const plan: Plan = async press => {
        const newest = await dispatch(readUnlessClosed(press, seen));
        if (!newest) return undefined;
        return async () => {
          if (followsHours && !newest.businessSetting?.autoOpenCloseDelivery) {
            const setting = {id, autoOpenCloseDelivery: true};
            const send = () => getGraphqlSdk().businessSettingUpdate({in: setting}, silent);
            required((await sendWithRetry(press.isAwaited, send)).businessSettingUpdate);
          }
          return choice.allowedToPlaceOrder ? openShop(press, choice) : closeShop(press, choice.duration, newest);
        };
      };
      return dispatch(runPress(id, plan, {isOpening: choice.allowedToPlaceOrder, duration: choice.duration}));
    },

  /** Ends a forced status. `seen`: the shop as staff saw it. */
  endByHand:
    (seen: Business): AppThunk<Promise<boolean>> =>
    dispatch => {
      const wasClosed = Boolean(seen.deliveryStatus?.forceClose);
      const plan: Plan = async press => {
        const newest = await dispatch(readUnlessClosed(press, seen));
        if (!newest) return undefined;
        const hasColleagueOpened = wasClosed && newest.deliveryStatus?.allowedToPlaceOrder;
        return hasColleagueOpened ? undefined : () => endForcedStatus(press);
      };
      return dispatch(runPress(seen.id, plan, {isOpening: wasClosed}));
    },

  /**
   * Returns the milliseconds until a closing for a whole day ends. If it is over, an alert says so, and the result is
   * undefined.
   */
  getDurationOrAlert:
    (day: Date, shop?: Business): AppThunk<number | undefined> =>
    dispatch => {
      const duration = endOfClosedDay(shop, day) - Date.now();
      if (duration > 0) return duration;
      // An alert would not show while the date picker is still closing.
      setTimeout(() => dispatch(actionsAlert.setCustomAlert(t('open_close.alert_timepast'))), 500);
      return undefined;
    },

  /**
   * Closes a shop because of an order, by default until its next hours. An earlier closing is never shortened: then
   * `show`, or an alert, says when the shop opens. Returns true if the shop is closed.
   */
  close:
    (id: number, duration?: number, show?: ShowClosing): AppThunk<Promise<boolean>> =>
    (dispatch, getState) => {
      const plan: Plan = async press => {
        const loaded = await readShop(press);
        const shop = loaded ?? findListedShop(getState(), id);
        const end = getClosingEnd(duration, shop);
        if (loaded && staysClosedUntil(loaded, end)) {
          dispatch(showUnexpectedEnd(loaded, duration, show));
          return undefined;
        }
        // If the shop couldn't be loaded, `shop` may be outdated: a colleague may have opened the shop since then. So
        // send a closing even if `shop` is closed for longer already, and let the new closing last as long.
        const earlierEnd = closedUntil(shop);
        const wouldShorten = end < earlierEnd;
        return () => closeShop(press, wouldShorten ? durationUntil(earlierEnd) : duration, shop);
      };
      return dispatch(runPress(id, plan, {isOpening: false, duration, show}));
    },

  /** Like `close`, for the rest of the shop's day, with its hours after midnight. */
  closeForToday:
    (id: number, show?: ShowClosing): AppThunk<Promise<boolean>> =>
    (dispatch, getState) =>
      dispatch(actionsDeliverySwitch.close(id, durationForToday(findListedShop(getState(), id)), show)),

  /**
   * Answers the question whether the shop opens today: it follows its hours or, with `closedFor` (milliseconds), stays
   * closed. Returns true if that worked.
   */
  answerOpening:
    (id: number, closedFor?: number): AppThunk<Promise<boolean>> =>
    (dispatch, getState) => {
      const opensAsNormal = closedFor === undefined;
      const plan: Plan = async press => async () =>
        opensAsNormal ? endForcedStatus(press) : endForcedAndClose(press, closedFor, findListedShop(getState(), id));
      return dispatch(runPress(id, plan, {isOpening: opensAsNormal, duration: closedFor}));
    },
};
