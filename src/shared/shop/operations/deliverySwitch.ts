import {execPromise} from '@/base/execPromise';
import {isSame} from '@/base/mergeChanges';
import {showFailure} from '@/base/showFailure';
import {tryAgain} from '@/base/tryAgain';
import {waitFor} from '@/base/waitFor';
import {withinTime} from '@/base/withinTime';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {rememberUser} from '@/services/api/sessionEnd';
import {isRefused} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsAlert} from '@/store/operations/alert';
import {refreshBusiness} from '@/store/operations/reloadBusiness';
import {changeOpening} from '@/store/operations/restaurant';
import {required} from '@/store/serverAnswer';
import {eventRestaurant} from '@/store/state/restaurant';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {DeliveryStatusType, deliveryStatusOf, holidayOf} from '../deliveryStatus';
import {hoursInForce, nextOpening, nextStart} from '../openingHours';
import {describeStatus} from '../statusText';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const PAUSES = [SECOND, 2 * SECOND, 4 * SECOND];
/**
 * How long staff wait for all requests of a change together. One that hangs lasts longer: so none is sent again that may still
 * arrive, after what has followed.
 */
const PATIENCE = 24 * SECOND;
/** What reading the shop may take of that. */
const READING = 15 * SECOND;
/** Nobody opens a shop to close it again for some minutes more, by which clocks differ, too. */
const LITTLE = 10 * MINUTE;

const LATE = 'Staff have waited long enough';

const silent = {showDefaultAlert: false};

type DeliveryChange = {allowedToPlaceOrder: boolean; duration?: number};

const closings = new Set<DeliveryStatusType>([
  DeliveryStatusType.ForceClose,
  DeliveryStatusType.ForceHoliday,
  DeliveryStatusType.Holiday,
  DeliveryStatusType.HolidayForever,
]);

export type Closing = ReturnType<typeof describeStatus>;

/** What staff read of a shop that somebody has closed, until when included. */
function describeClosing(business: Business) {
  const status = deliveryStatusOf(business);
  return closings.has(status) ? describeStatus(business, status) : undefined;
}

/** When a closing ends that begins now, without a duration with the next hours. */
const endOf = (duration: number | undefined, shop?: Business) =>
  duration === undefined ? (nextStart(hoursInForce(shop), new Date())?.getTime() ?? Infinity) : Date.now() + duration;

/** Until when staff or a holiday keep a shop closed. */
function closedUntil(shop?: Business, status = shop?.deliveryStatus): number {
  const {allowedToPlaceOrder, forceClose, forceStatusEndAt} = status ?? {};
  if (allowedToPlaceOrder) return 0;
  if (forceClose) return forceStatusEndAt ?? endOf(undefined, shop);
  const {start = Infinity, end = Infinity} = holidayOf(shop);
  return start <= Date.now() ? end : 0;
}

/** Whether a shop takes orders before a time. When nobody keeps it closed any more, its hours may do so. */
function opensBefore(time: number, shop: Business | undefined, status: NonNullable<Business['deliveryStatus']>) {
  if (status.allowedToPlaceOrder) return true;
  const from = Math.max(closedUntil(shop, status), Date.now());
  const start = nextOpening(hoursInForce(shop), new Date(from))?.start.getTime() ?? Infinity;
  return Math.max(from, start) < time;
}

/** Sends a request until it is answered, or refused. `needed`: milliseconds without which it isn't begun. */
type Ask = <Answer>(send: () => Promise<Answer>, needed?: number) => Promise<Answer>;

/** Reads the shop, and gives what is to be done. Nothing where it is so already, or staff have to decide anew. */
type Plan = (ask: Ask) => Promise<(() => Promise<unknown>) | undefined>;

/**
 * Changes whether a shop takes orders. What isn't sent while staff wait never is: it would come after what they do next.
 * Answers whether it went well. If not, they have read so.
 */
const change =
  (id: number, outcome: 'notClosed' | 'notOpened', plan: Plan): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const isStillSignedIn = rememberUser();
    const end = Date.now() + PATIENCE;
    let isAwaited = true;
    const isWanted = () => isAwaited && isStillSignedIn();
    const ask: Ask = async (send, needed = 0) => {
      if (!isWanted() || Date.now() + needed > end) throw new Error(LATE);
      return tryAgain(send, PAUSES, failure => isWanted() && !isRefused(failure));
    };
    const [, failure] = await whileFetching(dispatch, eventRestaurant.isFetching, async () => {
      const make = await plan(ask);
      if (!make) return [];
      const made = make();
      // Also what comes too late for staff shows as soon as it is known.
      const shown = execPromise(dispatch(changeOpening(id, () => made)));
      const result = await execPromise(withinTime(made, end - Date.now(), LATE));
      if (!result[1]) await waitFor(shown);
      return result;
    });
    isAwaited = false;
    if (!failure) return true;
    if (isRefused(failure)) showFailure(failure);
    else if (isStillSignedIn()) {
      dispatch(actionsAlert.setCustomAlert(t(`open_close.${outcome}.title`), t(`open_close.${outcome}.description`)));
    }
    return false;
  };

/** Gives nothing where the shop can't be read in time. */
const readShop =
  (ask: Ask, id: number): AppThunk<Promise<Business | undefined>> =>
  async dispatch => {
    const read = ask(() => dispatch(refreshBusiness(id)));
    const [shop] = await execPromise(withinTime(read, READING, LATE));
    return shop;
  };

const send = (id: number, deliveryStatus: DeliveryChange) => async () =>
  required((await getGraphqlSdk().businessUpdate({in: {id, deliveryStatus}}, silent)).businessUpdate).deliveryStatus;

const sendClosing = (id: number, duration?: number) => send(id, {allowedToPlaceOrder: false, duration});

const sendEnd = (id: number) => () => getGraphqlSdk().removeDeliveryStatus({in: {id}}, silent);

/** Ends what was forced before, and closes the shop then. In between it takes orders: both need their time, `needed`. */
async function closeAnew(ask: Ask, id: number, duration?: number, needed?: number) {
  await ask(sendEnd(id), needed);
  const [, failure] = await execPromise(ask(sendClosing(id, duration)));
  if (!failure) return;
  if (!isRefused(failure)) throw failure;
  // What is refused may be the time: the shop stays closed until its next hours, and staff read why not for longer.
  const [, isOpen] = await execPromise(ask(sendClosing(id)));
  throw isOpen ? new Error('The shop is open') : failure;
}

/** Closes a shop. A server may hold on to what was forced before until that is ended: it refuses, or its answer shows it. */
async function closeShop(ask: Ask, id: number, duration?: number, shop?: Business) {
  const end = endOf(duration, shop);
  const {forceClose, forceOpen} = shop?.deliveryStatus ?? {};
  const begunAt = Date.now();
  const [status, failure] = await execPromise(ask(sendClosing(id, duration)));
  const needed = 2 * (Date.now() - begunAt);
  const isHeld = failure
    ? isRefused(failure) && (forceClose || forceOpen)
    : status && opensBefore(end - LITTLE, shop, status);
  if (isHeld) await closeAnew(ask, id, duration, needed);
  else if (failure) throw failure;
}

/**
 * Reads a shop that staff are about to change. Where a colleague has closed it in another way than they have seen, they read
 * until when, and decide anew: then it gives nothing. A shop that takes orders stops nobody, nor one that its hours have
 * closed: that may be news to the app only.
 */
const readUnlessClosed =
  (ask: Ask, seen: Business): AppThunk<Promise<Business | undefined>> =>
  async dispatch => {
    // Where the shop can't be read, the change goes on as if nothing had happened: if that fails, too, it tells so.
    const now = (await dispatch(readShop(ask, seen.id))) ?? seen;
    const closing = now.deliveryStatus?.allowedToPlaceOrder ? undefined : describeClosing(now);
    if (!closing || isSame(closing, describeClosing(seen))) return now;
    dispatch(actionsAlert.setCustomAlert(closing.title, closing.description));
    return undefined;
  };

export const actionsDeliverySwitch = {
  /**
   * Opens or closes the delivery of a shop as staff have chosen. `followsHours`: it does from then on, else the change would
   * be for good.
   */
  changeByHand:
    (seen: Business, deliveryStatus: DeliveryChange, followsHours = false): AppThunk<Promise<boolean>> =>
    dispatch => {
      const {id} = seen;
      const {allowedToPlaceOrder, duration} = deliveryStatus;
      const plan: Plan = async ask => {
        const now = await dispatch(readUnlessClosed(ask, seen));
        if (!now) return undefined;
        return async () => {
          if (followsHours && !now.businessSetting?.autoOpenCloseDelivery) {
            const setting = {id, autoOpenCloseDelivery: true};
            const sdk = getGraphqlSdk();
            await ask(async () =>
              required((await sdk.businessSettingUpdate({in: setting}, silent)).businessSettingUpdate),
            );
          }
          await (allowedToPlaceOrder ? ask(send(id, deliveryStatus)) : closeShop(ask, id, duration, now));
        };
      };
      return dispatch(change(id, allowedToPlaceOrder ? 'notOpened' : 'notClosed', plan));
    },

  /** Lets a shop follow its hours again that staff have seen forced open or closed. */
  endByHand:
    (seen: Business): AppThunk<Promise<boolean>> =>
    dispatch => {
      const plan: Plan = async ask => (await dispatch(readUnlessClosed(ask, seen))) && (() => ask(sendEnd(seen.id)));
      return dispatch(change(seen.id, seen.deliveryStatus?.forceClose ? 'notOpened' : 'notClosed', plan));
    },

  /** How long a shop is closed that closes until the end of a day. When that has passed it says so, and gives nothing. */
  timeToEndOf:
    (day: Date): AppThunk<number | undefined> =>
    dispatch => {
      const duration = dateLib(day).endOf('day').valueOf() - SECOND - Date.now();
      if (duration > 0) return duration;
      // An alert would not show while the date picker is still closing.
      setTimeout(() => dispatch(actionsAlert.setCustomAlert(t('open_close.alert_timepast'))), 500);
      return undefined;
    },

  /**
   * Closes a shop because of an order, without a duration until its next hours. One that is closed for longer stays so, and
   * staff read until when: by an alert, or as `tellLonger` says it. Answers whether it is closed; if not, they read so.
   */
  close:
    (id: number, duration?: number, tellLonger?: (closing: Closing) => void): AppThunk<Promise<boolean>> =>
    async (dispatch, getState) => {
      let longer: Closing | undefined;
      const plan: Plan = async ask => {
        const now = await dispatch(readShop(ask, id));
        const shop = now ?? businessSelectors.allBusinessList(getState()).find(business => business.id === id);
        const until = closedUntil(shop);
        const end = endOf(duration, shop);
        // Staff read minutes, and a closing that is sent twice ends a little later.
        const staysClosed = until > end + MINUTE;
        if (staysClosed && shop) longer = describeClosing(shop);
        if (now && staysClosed) return undefined;
        // One that can't be read may have been opened again: it closes for as long as it was closed.
        const time = staysClosed ? until - Date.now() : duration;
        return () => closeShop(ask, id, time, shop);
      };
      if (!(await dispatch(change(id, 'notClosed', plan)))) return false;
      const showAlert = ({title, description}: Closing) => dispatch(actionsAlert.setCustomAlert(title, description));
      if (longer) (tellLonger ?? showAlert)(longer);
      return true;
    },

  /**
   * What staff say of the day, whatever was forced before: the shop follows its hours, or stays closed for so long. Answers
   * whether that is so.
   */
  answerDay:
    (id: number, closedFor?: number): AppThunk<Promise<boolean>> =>
    dispatch =>
      closedFor === undefined
        ? dispatch(change(id, 'notOpened', async ask => () => ask(sendEnd(id))))
        : dispatch(change(id, 'notClosed', async ask => () => closeAnew(ask, id, closedFor))),
};
