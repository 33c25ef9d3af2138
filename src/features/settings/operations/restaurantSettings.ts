import {read} from '@/base/shape';
import type {API} from '@/services/api/client';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventRestaurantSettings, type RestaurantSettings, restaurantSettingsSchema} from '../state/restaurantSettings';

/** Both requests answer with the settings as they are from now on. */
const exchange =
  (request: (api: API) => Promise<unknown>): AppThunk<Promise<RestaurantSettings>> =>
  (dispatch, _getState, {api}) =>
    whileFetching(dispatch, eventRestaurantSettings.isFetching, async () => {
      const settings = read(restaurantSettingsSchema, await request(api));
      dispatch(eventRestaurantSettings.setRestaurantSettings(settings));
      return settings;
    });

/** Unused. */
export const actionsRestaurantSettings = {
  getRestaurantSettings: (businessId: number) => exchange(api => api.chainSettings(businessId)),

  updateRestaurantSettings: (businessId: number, settings: RestaurantSettings) =>
    exchange(api => api.setChainSettings(businessId, settings)),
};
