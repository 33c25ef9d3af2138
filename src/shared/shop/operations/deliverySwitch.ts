import {execPromise} from '@/base/execPromise';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import {actionsChain} from '@/store/operations/chain';
import {refreshBusiness} from '@/store/operations/reloadBusiness';
import {actionsRestaurant} from '@/store/operations/restaurant';
import type {AppThunk} from '@/store/types';
import {DeliveryStatusType, deliveryStatusOf, nextChangeOf} from '../deliveryStatus';
import {describeStatus} from '../statusText';

const SECOND = 1000;

type DeliveryChange = {allowedToPlaceOrder: boolean; duration?: number};

export const actionsDeliverySwitch = {
  /**
   * Whether the shop is still open, or closed, as staff have seen it when they chose: a colleague may have changed it. If
   * not they read what it is now, and until when, and decide anew.
   */
  isAsSeen:
    (seen: Business): AppThunk<Promise<boolean>> =>
    async dispatch => {
      // Where the shop can't be read, the change goes on as if nothing had happened: if that fails, too, it tells so.
      const [now = seen] = await execPromise(dispatch(refreshBusiness(seen.id)));
      const status = deliveryStatusOf(now);
      if (status === deliveryStatusOf(seen)) return true;
      const isOpen = status === DeliveryStatusType.Open;
      const {title, description} = isOpen
        ? {title: t('open_close.openRevamp'), description: ''}
        : describeStatus(now, status, nextChangeOf(now, false)?.time);
      dispatch(actionsAlert.setCustomAlert(title, description));
      return false;
    },

  /**
   * Opens or closes the delivery of a shop, for good only if it doesn't follow its hours: so that is switched on first.
   * What is to happen is fixed when staff choose it: the first change may open or close the shop by itself.
   */
  changeByHand:
    (business: Business, deliveryStatus: DeliveryChange): AppThunk<Promise<void>> =>
    async dispatch => {
      if (!(await dispatch(actionsDeliverySwitch.isAsSeen(business)))) return;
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
