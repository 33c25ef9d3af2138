import {hasEqualContent} from '@/base/mergeChanges';
import {t} from '@/i18n/i18n';
import {durationForToday, endOfClosedDay, getClosingEnd} from '@/shared/shop/closingDuration';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {closedUntil, describeClosing, staysClosedUntil} from '../closing';
import {
  closeShop,
  durationUntil,
  endForcedAndClose,
  endForcedStatus,
  type ForcedChoice,
  openShop,
  type Press,
  sendFollowsHours,
} from './forcedStatus';
import {
  alertClosing,
  findListedShop,
  type Plan,
  readShop,
  runPress,
  type ShowClosing,
  showUnexpectedEnd,
} from './runPress';

// Staff open and close shops here. `runPress.ts` runs each press of a button, and `forcedStatus.ts` sends the change.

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
            required((await sendFollowsHours(press)).businessSettingUpdate);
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
      // Staff are cancelling an order. Without a title, a refusal would seem to be about the cancellation.
      const refusalTitle = t('open_close.notClosed.title');
      return dispatch(runPress(id, plan, {isOpening: false, duration, show, refusalTitle}));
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
