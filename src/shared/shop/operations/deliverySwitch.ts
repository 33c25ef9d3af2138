import {execPromise} from '@/base/execPromise';
import {isSame} from '@/base/mergeChanges';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {showFailure} from '@/base/showFailure';
import {tryAgain} from '@/base/tryAgain';
import {withinTime} from '@/base/withinTime';
import {t} from '@/i18n/i18n';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {isRefused} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsAlert} from '@/store/operations/alert';
import {refreshBusiness} from '@/store/operations/reloadBusiness';
import {changeOpening} from '@/store/operations/restaurant';
import {required} from '@/store/serverAnswer';
import {setShopStatusChanging} from '@/store/state/restaurant';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {
  type Closing,
  closedUntil,
  describeClosing,
  endOf,
  endOfClosedDay,
  isClosedUntil,
  restOfNight,
  restOfToday,
  staysClosed,
  staysNearlyClosed,
  waitsForStaff,
} from '../closing';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
/** The server takes no longer closing. */
const YEAR = 365 * 24 * 60 * MINUTE;
const PAUSES = [SECOND, 2 * SECOND, 4 * SECOND];
/**
 * How long staff wait for all requests of a change together. One that hangs lasts longer: so none is sent again that
 * may still arrive, after what has followed.
 */
const PATIENCE = 24 * SECOND;
/** What reading the shop may take of that. An earlier press may take as much. */
const READING = 10 * SECOND;

const LATE = 'Nobody waits for it any more';

const silent = {showDefaultAlert: false};

type Choice = {allowedToPlaceOrder: boolean; duration?: number};
type Status = Business['deliveryStatus'];

const knownShop = (state: RootState, id: number) =>
  businessSelectors.allBusinessList(state).find(business => business.id === id);

/** For a closing that shall last as long as another one. */
const durationUntil = (end: number) => Math.min(end - Date.now(), YEAR);

const isForced = (status: Status) => Boolean(status?.forceClose || status?.forceOpen);

/** Does the work for so long at most: then it learns that nobody waits any more. Never fails. */
async function patiently<Result>(milliseconds: number, work: (isAwaited: () => boolean) => Promise<Result>) {
  let isAwaited = true;
  const done = work(() => isAwaited);
  const result = await execPromise(withinTime(done, milliseconds, LATE));
  isAwaited = false;
  return result;
}

/** Sends a request until it is answered, or refused, or nobody wants it any more. */
async function ask<Answer>(isWanted: () => boolean, send: () => Promise<Answer>): Promise<Answer> {
  if (!isWanted()) throw new Error(LATE);
  return tryAgain(send, PAUSES, failure => isWanted() && !isRefused(failure));
}

/** One press of staff, and what it may still do to the shop. */
type Press = {
  id: number;
  isSignedIn: () => boolean;
  isAwaited: () => boolean;
  load: () => Promise<Business | undefined>;
};

/** Reads the shop before anything is done with it. Gives nothing where that takes too long. */
async function readShop({load}: Press) {
  const [shop] = await patiently(READING, isAwaited => ask(isAwaited, load));
  return shop;
}

/**
 * What staff have chosen last, by shop; without a choice it follows its hours. That is what goes out also when an
 * earlier press sends again, or late.
 */
const choices = new Map<number, Choice | undefined>();

const sendEnd = async (id: number) =>
  (await getGraphqlSdk().removeDeliveryStatus({in: {id}}, silent)).removeDeliveryStatus;

async function sendLast(id: number): Promise<Status> {
  const deliveryStatus = choices.get(id);
  const status = deliveryStatus
    ? (await getGraphqlSdk().businessUpdate({in: {id, deliveryStatus}}, silent)).businessUpdate?.deliveryStatus
    : await sendEnd(id);
  // One that was on its way for long may have undone what staff have chosen since.
  return choices.get(id) === deliveryStatus ? status : sendLast(id);
}

/** Notes a choice, and gives what sends it. */
function choose(id: number, choice?: Choice) {
  choices.set(id, choice);
  return () => sendLast(id);
}

/**
 * What a change has come to. Where its answer doesn't tell, the shop does: when one got lost, the next may be that
 * there is nothing to change.
 */
async function outcomeOf({isSignedIn, load}: Press, [answer, failure]: [Status, unknown]) {
  const [shop] = answer ? [] : await settleOrTimeOut(ask(isSignedIn, load));
  return {status: answer ?? shop?.deliveryStatus, failure, shop};
}

/** Changes a shop as long as staff wait. */
const change = async (press: Press, choice?: Choice) =>
  outcomeOf(press, await execPromise(ask(press.isAwaited, choose(press.id, choice))));

const UNCHANGED = 'The shop is not as staff want it';

async function openShop(press: Press, choice: Choice): Promise<undefined> {
  const {status, failure = new Error(UNCHANGED)} = await change(press, choice);
  if (!status?.forceOpen) throw failure;
}

/** Lets a shop follow its hours. */
async function endForced(press: Press): Promise<undefined> {
  const {status, failure = new Error(UNCHANGED), shop} = await change(press);
  // The end answers also whether the shop opens today: while that is still asked, the server hasn't taken it.
  if (!status || isForced(status) || shop?.businessSetting?.showPopupManualOpen) throw failure;
}

const closed = (duration?: number): Choice => ({allowedToPlaceOrder: false, duration});

/** A closing is known by when it ends. How far away that is nobody asks: the device's clock may be wrong. */
const isNewClosing = (status: Status, before: Status) =>
  status?.forceClose && !(before?.forceClose && before.forceStatusEndAt === status.forceStatusEndAt);

/**
 * Ends what is forced, and closes the shop. In between it takes orders: so the closing follows whatever comes of the
 * end, and also when nobody waits any more.
 */
async function closeAnew(press: Press, duration?: number, shop?: Business) {
  const {id, isSignedIn, isAwaited} = press;
  const choice = closed(duration);
  const send = choose(id, choice);
  const [ended] = await execPromise(ask(isAwaited, () => sendEnd(id)));
  const answer = await execPromise(ask(isSignedIn, send));
  if (isRefused(answer[1]) && choices.get(id) === choice) {
    // It may be the time. So the shop closes until its next hours, or as it was, before anything else; staff read why.
    const until = closedUntil(shop);
    const last = closed(until > endOf(undefined, shop) ? durationUntil(until) : undefined);
    const [isClosed] = await execPromise(ask(isSignedIn, choose(id, last)));
    if (isClosed?.forceClose) throw answer[1];
  }
  const {status, failure} = await outcomeOf(press, answer);
  if (isNewClosing(status, ended ?? shop?.deliveryStatus)) return shop && {...shop, deliveryStatus: status};
  throw (status?.forceClose && failure) || new Error(UNCHANGED);
}

/**
 * Closes a shop. Where the server holds on to what was forced before, as its answer or a refusal shows, that is ended
 * first. A closing that lasts nearly as long will do: to end it would open the shop for some minutes more.
 */
async function closeShop(press: Press, length?: number, shop?: Business) {
  const duration = length ?? restOfNight(shop);
  const before = staysNearlyClosed(shop, endOf(duration, shop)) ? undefined : shop?.deliveryStatus;
  const choice = closed(duration);
  const {status, failure} = await change(press, choice);
  if (isNewClosing(status, before)) return shop && {...shop, deliveryStatus: status};
  // Of a shop that can't be read nobody knows what is forced.
  const isHeld = (!status || isForced(status)) && (!failure || isRefused(failure));
  if (!isHeld || !press.isAwaited() || choices.get(press.id) !== choice) throw failure ?? new Error(UNCHANGED);
  return closeAnew(press, duration, shop);
}

const showClosing =
  ({title, description}: Closing): AppThunk =>
  dispatch =>
    dispatch(actionsAlert.setCustomAlert(title, description));

type Tell = (closing: Closing) => void;

/** Where a closed shop opens at another time than staff have chosen, they read when. */
const tellUntil =
  (shop: Business, duration?: number, tell?: Tell): AppThunk =>
  dispatch => {
    const closing = isClosedUntil(shop, endOf(duration, shop)) ? undefined : describeClosing(shop);
    if (closing && tell) tell(closing);
    else if (closing) dispatch(showClosing(closing));
  };

/**
 * Reads the shop, and gives what is to be done; that gives a shop which it has closed. Nothing is to be done where it
 * is so already, or staff have to decide anew.
 */
type Plan = (press: Press) => Promise<(() => Promise<Business | undefined>) | undefined>;

/** By shop, the work of the last press, also when nobody waits for it any more. */
const underWay = new Map<number, Promise<unknown>>();

/** Changes whether a shop takes orders. Answers whether it went well. If not, they have read so. */
const run =
  (id: number, {allowedToPlaceOrder, duration}: Choice, plan: Plan, tell?: Tell): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isSignedIn = createSameUserCheck();
    const earlier = underWay.get(id);
    let shown: Promise<unknown> | undefined;
    const work = async (isWaiting: () => boolean) => {
      const isAwaited = () => isWaiting() && isSignedIn();
      const load = async () => (isSignedIn() ? dispatch(refreshBusiness(id)) : undefined);
      // An earlier press comes first: only then the shop tells what it has come to.
      await patiently(READING, async () => earlier);
      const make = await plan({id, isSignedIn, isAwaited, load});
      if (!make) return undefined;
      const made = make();
      // Also what comes too late for staff shows as soon as it is known.
      shown = execPromise(dispatch(changeOpening(id, () => made)));
      return made;
    };
    const [shop, failure] = await whileFetching(dispatch, setShopStatusChanging(id), async () => {
      const result = await patiently(PATIENCE, isWaiting => {
        const done = work(isWaiting);
        underWay.set(id, execPromise(done));
        return done;
      });
      if (!result[1] && shown) await settleOrTimeOut(shown);
      return result;
    });
    if (!failure) {
      if (!waitsForStaff(knownShop(getState(), id))) dispatch(actionsNotification.removeManualOpenNotification(id));
      if (shop && isSignedIn()) dispatch(tellUntil(shop, duration, tell));
      return true;
    }
    if (isRefused(failure)) showFailure(failure);
    else if (isSignedIn()) {
      const words = allowedToPlaceOrder ? 'notOpened' : 'notClosed';
      dispatch(actionsAlert.setCustomAlert(t(`open_close.${words}.title`), t(`open_close.${words}.description`)));
    }
    return false;
  };

/**
 * Reads a shop that staff are about to change. Where a colleague has closed it in another way than they have seen, they
 * read until when, and decide anew: then it gives nothing. A shop that takes orders stops nobody, nor one that its
 * hours have closed: that may be news to the app only.
 */
const readUnlessClosed =
  (press: Press, seen: Business): AppThunk<Promise<Business | undefined>> =>
  async dispatch => {
    // Where the shop can't be read, the change goes on as if nothing had happened: if that fails, too, it tells so.
    const now = (await readShop(press)) ?? seen;
    const closing = now.deliveryStatus?.allowedToPlaceOrder ? undefined : describeClosing(now);
    if (!closing || isSame(closing, describeClosing(seen))) return now;
    dispatch(showClosing(closing));
    return undefined;
  };

export const actionsDeliverySwitch = {
  /**
   * Opens or closes the delivery of a shop as staff have chosen. `followsHours`: it does from then on, else the change
   * would be for good.
   */
  changeByHand:
    (seen: Business, choice: Choice, followsHours = false): AppThunk<Promise<boolean>> =>
    dispatch => {
      const {id} = seen;
      const plan: Plan = async press => {
        const now = await dispatch(readUnlessClosed(press, seen));
        if (!now) return undefined;
        return async () => {
          if (followsHours && !now.businessSetting?.autoOpenCloseDelivery) {
            const setting = {id, autoOpenCloseDelivery: true};
            const send = () => getGraphqlSdk().businessSettingUpdate({in: setting}, silent);
            required((await ask(press.isAwaited, send)).businessSettingUpdate);
          }
          return choice.allowedToPlaceOrder ? openShop(press, choice) : closeShop(press, choice.duration, now);
        };
      };
      return dispatch(run(id, choice, plan));
    },

  /** Lets a shop follow its hours again that staff have seen forced open or closed. */
  endByHand:
    (seen: Business): AppThunk<Promise<boolean>> =>
    dispatch => {
      const wasClosed = Boolean(seen.deliveryStatus?.forceClose);
      const plan: Plan = async press => {
        const now = await dispatch(readUnlessClosed(press, seen));
        // What a colleague has opened meanwhile stays so.
        if (!now || (wasClosed && now.deliveryStatus?.allowedToPlaceOrder)) return undefined;
        return () => endForced(press);
      };
      return dispatch(run(seen.id, {allowedToPlaceOrder: wasClosed}, plan));
    },

  /**
   * How long a shop is closed that closes until the end of a day. When that has passed it says so, and gives nothing.
   */
  timeToEndOf:
    (day: Date, shop?: Business): AppThunk<number | undefined> =>
    dispatch => {
      const duration = endOfClosedDay(shop, day) - Date.now();
      if (duration > 0) return duration;
      // An alert would not show while the date picker is still closing.
      setTimeout(() => dispatch(actionsAlert.setCustomAlert(t('open_close.alert_timepast'))), 500);
      return undefined;
    },

  /**
   * Closes a shop because of an order, without a duration until its next hours. One that is closed for longer stays so.
   * Where it opens at another time than staff have chosen, they read when: by an alert, or as `tell` says it. Answers
   * whether it is closed; if not, they read so.
   */
  close:
    (id: number, duration?: number, tell?: Tell): AppThunk<Promise<boolean>> =>
    (dispatch, getState) => {
      const plan: Plan = async press => {
        const now = await readShop(press);
        const shop = now ?? knownShop(getState(), id);
        const end = endOf(duration, shop);
        if (now && staysClosed(now, end)) {
          dispatch(tellUntil(now, duration, tell));
          return undefined;
        }
        // One that can't be read may have been opened again: it closes for as long as it was closed.
        const until = closedUntil(shop);
        return () => closeShop(press, until > end ? durationUntil(until) : duration, shop);
      };
      return dispatch(run(id, {allowedToPlaceOrder: false, duration}, plan, tell));
    },

  /** The same for the rest of the shop's day: also its later hours, and a night. */
  closeForToday:
    (id: number, tell?: Tell): AppThunk<Promise<boolean>> =>
    (dispatch, getState) =>
      dispatch(actionsDeliverySwitch.close(id, restOfToday(knownShop(getState(), id)), tell)),

  /**
   * What staff say of the day, whatever was forced before: the shop follows its hours, or stays closed for so long.
   * Answers whether that is so.
   */
  answerDay:
    (id: number, closedFor?: number): AppThunk<Promise<boolean>> =>
    (dispatch, getState) =>
      dispatch(
        run(
          id,
          {allowedToPlaceOrder: closedFor === undefined, duration: closedFor},
          async press => async () =>
            closedFor === undefined ? endForced(press) : closeAnew(press, closedFor, knownShop(getState(), id)),
        ),
      ),
};
