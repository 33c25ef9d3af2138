import {execPromise} from '@/base/execPromise';
import {isSame} from '@/base/mergeChanges';
import {secondsSince} from '@/base/secondsSince';
import {showFailure} from '@/base/showFailure';
import {tryAgain} from '@/base/tryAgain';
import {waitFor} from '@/base/waitFor';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {rememberUser} from '@/services/api/sessionEnd';
import {isRefused} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsAlert} from '@/store/operations/alert';
import {actionsChain} from '@/store/operations/chain';
import {refreshBusiness} from '@/store/operations/reloadBusiness';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {eventRestaurant} from '@/store/state/restaurant';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {DeliveryStatusType, deliveryStatusOf, holidayOf} from '../deliveryStatus';
import {hoursInForce, nextOpening, nextStart} from '../openingHours';
import {describeStatus} from '../statusText';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const PAUSES = [SECOND, 2 * SECOND, 4 * SECOND];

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

/** When a shop opens again that is closed without an end. */
const nextHours = (shop?: Business) => nextStart(hoursInForce(shop), new Date())?.getTime() ?? Infinity;

/** Until when staff or a holiday keep a shop closed. */
function closedUntil(shop?: Business): number {
  const {allowedToPlaceOrder, forceClose, forceStatusEndAt} = shop?.deliveryStatus ?? {};
  if (allowedToPlaceOrder) return 0;
  if (forceClose) return forceStatusEndAt ?? nextHours(shop);
  const {start = Infinity, end = Infinity} = holidayOf(shop);
  return start <= Date.now() ? end : 0;
}

/** Whether a closing that ends then lets the shop open: out of its hours it stays closed anyway. */
const isOpeningAt = (time: number, shop?: Business) =>
  (nextOpening(hoursInForce(shop), new Date(time))?.start.getTime() ?? 0) <= time;

/** Staff read minutes, and a closing that is sent twice ends a little later. */
const isLater = (end: number, other: number) => end > other + MINUTE;

const sendClosing = (id: number, duration?: number) =>
  actionsRestaurant.updateBusinessById({id, deliveryStatus: {allowedToPlaceOrder: false, duration}}, silent);

export const actionsDeliverySwitch = {
  /**
   * Whether a colleague has closed the shop in another way than staff have seen when they chose: they read until when, and
   * decide anew. A shop that takes orders stops nobody, nor one that its hours have closed: that may be news to the app only.
   */
  tellIfClosed:
    (seen: Business): AppThunk<Promise<boolean>> =>
    async dispatch => {
      // Where the shop can't be read, the change goes on as if nothing had happened: if that fails, too, it tells so.
      const [now = seen] = await execPromise(dispatch(refreshBusiness(seen.id)));
      const closing = now.deliveryStatus?.allowedToPlaceOrder ? undefined : describeClosing(now);
      if (!closing || isSame(closing, describeClosing(seen))) return false;
      dispatch(actionsAlert.setCustomAlert(closing.title, closing.description));
      return true;
    },

  /**
   * Opens or closes the delivery of a shop, for good only if it doesn't follow its hours: so that is switched on first.
   * What is to happen is fixed when staff choose it: the first change may open or close the shop by itself.
   */
  changeByHand:
    (business: Business, deliveryStatus: DeliveryChange): AppThunk<Promise<void>> =>
    dispatch =>
      whileFetching(dispatch, eventRestaurant.isFetching, async () => {
        if (await dispatch(actionsDeliverySwitch.tellIfClosed(business))) return;
        const {id, businessSetting} = business;
        if (!businessSetting?.autoOpenCloseDelivery) {
          const setting = {id, autoOpenCloseDelivery: true};
          const [, failure] = await execPromise(dispatch(actionsChain.businessSettingUpdate(setting)));
          if (failure) return;
        }
        await execPromise(dispatch(actionsRestaurant.updateBusinessById({id, deliveryStatus})));
      }),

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
   * staff read until when: by an alert, or as `tellLonger` says it. Answers whether it is closed; a failure has told about
   * itself.
   */
  close:
    (id: number, duration?: number, tellLonger?: (closing: Closing) => void): AppThunk<Promise<boolean>> =>
    async (dispatch, getState) => {
      const known = businessSelectors.allBusinessList(getState()).find(shop => shop.id === id);
      const read = () => waitFor(dispatch(refreshBusiness(id)));
      const [now] = await whileFetching(dispatch, eventRestaurant.isFetching, read);
      const shop = now ?? known;
      const before = closedUntil(shop);
      const end = duration === undefined ? nextHours(shop) : Date.now() + duration;
      const staysClosed = isLater(before, end);
      if (!now || !staysClosed) {
        // One that can't be read may have been opened again: it closes for as long as it was closed.
        const time = staysClosed ? before - Date.now() : duration;
        const [answer, failure] = await execPromise(dispatch(sendClosing(id, time)));
        const {forceClose, forceStatusEndAt} = shop?.deliveryStatus ?? {};
        // A server may hold on to a closing until that is ended.
        const isHeld = failure ? isRefused(failure) : answer?.deliveryStatus?.forceStatusEndAt === forceStatusEndAt;
        const isTooShort = isLater(end, before) && (duration !== undefined || isOpeningAt(before, shop));
        if (forceClose && isHeld && isTooShort) return dispatch(actionsDeliverySwitch.closeAnew(id, duration));
        if (failure) {
          showFailure(failure);
          return false;
        }
      }
      const closing = staysClosed && shop && describeClosing(shop);
      const showAlert = ({title, description}: Closing) => dispatch(actionsAlert.setCustomAlert(title, description));
      if (closing) (tellLonger ?? showAlert)(closing);
      return true;
    },

  /**
   * Ends what was forced before and closes the shop anew. In between it takes orders: the closing is repeated until it is in,
   * or staff read that it isn't. Answers whether it is.
   */
  closeAnew:
    (id: number, duration?: number): AppThunk<Promise<boolean>> =>
    async dispatch => {
      const isStillSignedIn = rememberUser();
      const end = () => getGraphqlSdk().removeDeliveryStatus({in: {id}}, silent);
      const [, removal] = await whileFetching(dispatch, eventRestaurant.isFetching, () => execPromise(end()));
      if (removal && isRefused(removal)) {
        showFailure(removal);
        return false;
      }
      const begun = Date.now();
      // Staff wait for it, also for a second try where the first gets no answer.
      const isWanted = () => isStillSignedIn() && secondsSince(begun) < 30;
      const [, failure] = await execPromise(tryAgain(() => dispatch(sendClosing(id, duration)), PAUSES, isWanted));
      // What is refused may be the time: the shop stays closed until its next hours, and staff read why not for longer.
      const [closed] = failure && isRefused(failure) ? await execPromise(dispatch(sendClosing(id))) : [];
      if (closed) showFailure(failure);
      else if (failure && isStillSignedIn()) {
        dispatch(actionsAlert.setCustomAlert(t('open_close.notClosed.title'), t('open_close.notClosed.description')));
      }
      return !failure;
    },
};
