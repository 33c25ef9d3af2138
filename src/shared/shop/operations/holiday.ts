import {hasEqualContent} from '@/base/mergeChanges';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import {readForUpdate} from '@/store/operations/newestRecord';
import {reloadBusiness} from '@/store/operations/reloadBusiness';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {saveShop} from '@/store/operations/shopForm';
import {setShopStatusChanging} from '@/store/state/restaurant';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {DeliveryStatusType, getTemporaryCloseTimes, isPartDayClose} from '../deliveryStatus';
import {describeStatus} from '../statusText';

/** Stands for no holiday. */
const NONE = -1;

const toHolidayFields = (start = NONE, end = NONE) => ({temporaryCloseStartDate: start, temporaryCloseEndDate: end});

/** Saves the first and last moment of a holiday. `opened`: the shop with which the form was filled. */
export const saveHoliday = (opened: Business, {start, end}: {start: number; end: number}, formId: string) =>
  saveShop({
    formId,
    opened,
    edited: toHolidayFields(start, end),
    toRequest: shop => {
      const stored = getTemporaryCloseTimes(shop);
      // The server deletes past holidays. That must not look like a change by a colleague.
      const isOver = stored.end && stored.end < Date.now();
      return isOver ? toHolidayFields() : toHolidayFields(stored.start, stored.end);
    },
    // If staff have changed one of the two days, send both as entered. Otherwise `saveShop` would take the other day
    // from the server, where it may belong to a colleague's newer holiday.
    together: [['temporaryCloseStartDate', 'temporaryCloseEndDate']],
    send: (holiday, {id}) => actionsRestaurant.updateBusinessById({id, ...holiday}),
  });

/** Ends the holiday that staff saw. If a colleague has changed its days, an alert shows them instead. */
export const endHoliday =
  (seen: Business): AppThunk<Promise<void>> =>
  async dispatch => {
    const load = () => dispatch(readForUpdate(reloadBusiness(seen.id)));
    const newest = await whileFetching(dispatch, setShopStatusChanging(seen.id), load);
    const holiday = getTemporaryCloseTimes(newest);
    if (holiday.start && !hasEqualContent(holiday, getTemporaryCloseTimes(seen))) {
      const status = isPartDayClose(newest) ? DeliveryStatusType.ForceHoliday : DeliveryStatusType.Holiday;
      const {title, description} = describeStatus(newest, status);
      dispatch(actionsAlert.setCustomAlert(t('error.changed.title'), `${title} ${description}`));
      return;
    }
    await dispatch(actionsRestaurant.updateBusinessById({id: seen.id, ...toHolidayFields()}));
  };
