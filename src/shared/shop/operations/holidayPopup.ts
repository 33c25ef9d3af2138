import {fireAndForget} from '@/base/fireAndForget';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {actionsStorage} from '@/store/operations/storage';
import type {AppThunk} from '@/store/types';

export const actionsHolidayPopup = {
  /** Keeps whether the question about the coming holiday may be shown again, by default for the managed business. */
  saveMayAskAgain:
    (mayAskAgain: boolean, businessId?: number): AppThunk =>
    (dispatch, getState) => {
      const {restaurant, storage} = getState();
      const id = businessId ?? restaurant.value?.id;
      const {holidayName} = getRemoteConfigValue('holidayPopup');
      const answers = storage.holidayKey[holidayName];
      if (!id || (mayAskAgain && !answers)) return;
      const holidayKey = {...storage.holidayKey, [holidayName]: {...answers, [id]: mayAskAgain}};
      fireAndForget(dispatch(actionsStorage.set('holidayKey', holidayKey)));
    },
};
