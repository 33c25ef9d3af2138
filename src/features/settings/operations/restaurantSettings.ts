import {read} from '@/base/shape';
import type {API} from '@/services/api/client';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventRestaurantSettings, type RestaurantSettings, restaurantSettingsSchema} from '../state/restaurantSettings';

/** Sends a request whose response contains the settings, and stores them. */
const storeResponse =
  (send: (api: API) => Promise<unknown>): AppThunk<Promise<RestaurantSettings>> =>
  (dispatch, _getState, {api}) =>
    whileFetching(dispatch, eventRestaurantSettings.isFetching, async () => {
      const settings = read(restaurantSettingsSchema, await send(api));
      dispatch(eventRestaurantSettings.setRestaurantSettings(settings));
      return settings;
    });

/** Unused. The API calls the settings of a shop `chainSettings`. */
export const actionsRestaurantSettings = {
  getRestaurantSettings: (businessId: number) => storeResponse(api => api.chainSettings(businessId)),

  updateRestaurantSettings: (businessId: number, settings: RestaurantSettings) =>
    storeResponse(api => api.setChainSettings(businessId, settings)),
};
