import {execPromise} from '@/base/execPromise';
import {isSame} from '@/base/mergeChanges';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import {actionsChain} from '@/store/operations/chain';
import {refreshBusiness} from '@/store/operations/reloadBusiness';
import {actionsRestaurant} from '@/store/operations/restaurant';
import type {AppThunk} from '@/store/types';
import {DeliveryStatusType, deliveryStatusOf} from '../deliveryStatus';
import {describeStatus} from '../statusText';

const SECOND = 1000;

type DeliveryChange = {allowedToPlaceOrder: boolean; duration?: number};

const closings = new Set<DeliveryStatusType>([
  DeliveryStatusType.ForceClose,
  DeliveryStatusType.ForceHoliday,
  DeliveryStatusType.Holiday,
  DeliveryStatusType.HolidayForever,
]);

/** What staff read of a shop that somebody has closed, until when included. */
function describeClosing(business: Business) {
  const status = deliveryStatusOf(business);
  return closings.has(status) ? describeStatus(business, status) : undefined;
}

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
    async dispatch => {
      if (await dispatch(actionsDeliverySwitch.tellIfClosed(business))) return;
      const {id, businessSetting} = business;
      if (!businessSetting?.autoOpenCloseDelivery) {
        const setting = {id, autoOpenCloseDelivery: true};
        const [, failure] = await execPromise(dispatch(actionsChain.businessSettingUpdate(setting)));
        if (failure) return;
      }
      await execPromise(dispatch(actionsRestaurant.updateBusinessById({id, deliveryStatus})));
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

  /** Ends what was forced before and closes the shop for a while. Answers whether both have worked. */
  closeAnew:
    (id: number, duration: number): AppThunk<Promise<boolean>> =>
    async dispatch => {
      const [, removal] = await execPromise(dispatch(actionsRestaurant.removeDeliveryForceStatus(id)));
      if (removal) return false;
      const closing = {id, deliveryStatus: {allowedToPlaceOrder: false, duration}};
      const [, failure] = await execPromise(dispatch(actionsRestaurant.updateBusinessById(closing)));
      return !failure;
    },
};
