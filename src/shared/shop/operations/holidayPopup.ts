import {fireAndForget} from '@/base/fireAndForget';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {actionsStorage} from '@/store/operations/storage';
import type {AppThunk} from '@/store/types';

export const actionsHolidayPopup = {
  /** Saves whether the popup about the next holiday may show again. `businessId`: the managed shop by default. */
  saveMayAskAgain:
    (mayAskAgain: boolean, businessId?: number): AppThunk =>
    (dispatch, getState) => {
      const {restaurant, storage} = getState();
      const id = businessId ?? restaurant.value?.id;
      const {holidayName} = getRemoteConfigValue('holidayPopup');
      const answersByShop = storage.holidayKey[holidayName];
      // The popup may show unless `false` is saved. If nothing is saved yet, `true` would change nothing.
      if (!id || (mayAskAgain && !answersByShop)) return;
      const holidayKey = {...storage.holidayKey, [holidayName]: {...answersByShop, [id]: mayAskAgain}};
      fireAndForget(dispatch(actionsStorage.set('holidayKey', holidayKey)));
    },
};
