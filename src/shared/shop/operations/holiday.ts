import {isSame} from '@/base/mergeChanges';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import {readForUpdate} from '@/store/operations/newestRecord';
import {refreshBusiness} from '@/store/operations/reloadBusiness';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {saveShop} from '@/store/operations/shopForm';
import {setShopStatusChanging} from '@/store/state/restaurant';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {DeliveryStatusType, getTemporaryCloseTimes, isPartDayClose} from '../deliveryStatus';
import {describeStatus} from '../statusText';

/** The server's way to say that there is no holiday. */
const NONE = -1;

/** The first and the last moment for which a shop is closed. */
const closing = (start = NONE, end = NONE) => ({temporaryCloseStartDate: start, temporaryCloseEndDate: end});

/** Gives a shop the holiday of a form. */
export const saveHoliday = (opened: Business, {start, end}: {start: number; end: number}, form: string) =>
  saveShop({
    form,
    opened,
    edited: closing(start, end),
    untouched: shop => {
      const {start, end} = getTemporaryCloseTimes(shop);
      // The server forgets one that is over, and nobody has done that.
      return end && end < Date.now() ? closing() : closing(start, end);
    },
    together: [['temporaryCloseStartDate', 'temporaryCloseEndDate']],
    send: (holiday, {id}) => actionsRestaurant.updateBusinessById({id, ...holiday}),
  });

/** Ends the holiday that staff have seen. Where a colleague has moved it, they read its days: the next press ends that one. */
export const endHoliday =
  (seen: Business): AppThunk<Promise<void>> =>
  async dispatch => {
    const read = () => dispatch(readForUpdate(refreshBusiness(seen.id)));
    const newest = await whileFetching(dispatch, setShopStatusChanging(seen.id), read);
    const holiday = getTemporaryCloseTimes(newest);
    if (holiday.start && !isSame(holiday, getTemporaryCloseTimes(seen))) {
      const status = isPartDayClose(newest) ? DeliveryStatusType.ForceHoliday : DeliveryStatusType.Holiday;
      const {title, description} = describeStatus(newest, status);
      dispatch(actionsAlert.setCustomAlert(t('error.changed.title'), `${title} ${description}`));
      return;
    }
    await dispatch(actionsRestaurant.updateBusinessById({id: seen.id, ...closing()}));
  };
