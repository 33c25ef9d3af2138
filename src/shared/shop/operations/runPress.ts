import {execPromise} from '@/base/execPromise';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {showFailureWithTitle} from '@/base/showFailure';
import {withinTime} from '@/base/withinTime';
import {t} from '@/i18n/i18n';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {isRefused} from '@/services/graphql/errors';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {getClosingEnd} from '@/shared/shop/closingDuration';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsAlert} from '@/store/operations/alert';
import {reloadBusiness} from '@/store/operations/reloadBusiness';
import {changeOpening} from '@/store/operations/restaurant';
import {setShopStatusChanging} from '@/store/state/restaurant';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {type ClosingText, describeClosing, opensAround, waitsForStaff} from '../closing';
import {type Press, sendWithRetry, TOO_LATE} from './forcedStatus';

// Runs a press of a button that opens or closes a shop:
// 1. Waits until the earlier press for the same shop has ended.
// 2. Plans the change: loads the shop, and decides what to send.
// 3. Sends the change.
// 4. Reloads the shop.
// 5. Shows an alert if the change has failed, or if the closing ends at another time than staff have chosen.

const SECOND = 1000;
/**
 * How long staff wait for the result of a press. Shorter than a request's timeout (25 s), so that a request that hangs
 * isn't sent again. The closing of `endForcedAndClose` is the exception.
 */
const PRESS_TIMEOUT = 24 * SECOND;
/** Time for loading the shop, and for an earlier press to end. */
const READ_TIMEOUT = 10 * SECOND;

export const findListedShop = (state: RootState, id: number) =>
  businessSelectors.allBusinessList(state).find(business => business.id === id);

/**
 * Waits for the work until the timeout. Then the work goes on, but `isInTime()` is false. Returns [result, failure].
 */
async function runWithTimeout<Result>(milliseconds: number, work: (isInTime: () => boolean) => Promise<Result>) {
  let isInTime = true;
  const done = work(() => isInTime);
  const result = await execPromise(withinTime(done, milliseconds, TOO_LATE));
  isInTime = false;
  return result;
}

/** Returns undefined if the shop can't be loaded in time. */
export async function readShop({load}: Press) {
  const [shop] = await runWithTimeout(READ_TIMEOUT, isInTime => sendWithRetry(isInTime, load));
  return shop;
}

export const alertClosing =
  ({title, description}: ClosingText): AppThunk =>
  dispatch =>
    dispatch(actionsAlert.setCustomAlert(title, description));

/** Shows until when the shop is closed, in place of an alert. */
export type ShowClosing = (closing: ClosingText) => void;

/** Says when a closed shop opens, if staff have chosen another time. */
export const showUnexpectedEnd =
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
export type Plan = (press: Press) => Promise<SendChange | undefined>;

/** By shop, the newest press. It may go on after staff have stopped waiting. */
const runningPresses = new Map<number, Promise<unknown>>();

const showChangeFailure =
  (failure: unknown, {isOpening, refusalTitle}: PressOptions, isSignedIn: () => boolean): AppThunk =>
  dispatch => {
    if (isRefused(failure)) {
      showFailureWithTitle(refusalTitle, failure);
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

    const planAndChange = async (isInTime: () => boolean) => {
      const isAwaited = () => isInTime() && isSignedIn();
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
    const startPress = (isInTime: () => boolean) => {
      const press = planAndChange(isInTime);
      runningPresses.set(id, execPromise(press));
      return press;
    };

    return whileFetching(dispatch, setShopStatusChanging(id), async () => {
      const result = await runWithTimeout(PRESS_TIMEOUT, startPress);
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
  /** Title of the popup if the server refuses the change. */
  refusalTitle?: string;
};

/** Runs a press from its plan to the last alert. Returns false if the press failed, after an alert has said so. */
export const runPress =
  (id: number, plan: Plan, options: PressOptions): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const {duration, show} = options;
    const isSignedIn = createSameUserCheck();
    const [closedShop, failure] = await dispatch(planAndSend(id, plan, isSignedIn));
    if (failure) {
      dispatch(showChangeFailure(failure, options, isSignedIn));
      return false;
    }
    if (!waitsForStaff(findListedShop(getState(), id))) dispatch(actionsNotification.removeManualOpenNotification(id));
    if (closedShop && isSignedIn()) dispatch(showUnexpectedEnd(closedShop, duration, show));
    return true;
  };
