import {createSlice} from '@reduxjs/toolkit';
import {z} from 'zod';

import {fieldSetters} from '@/store/fieldSetters';

/** The chain settings as the server sends them; the app itself reads only this one. */
export const restaurantSettingsSchema = z.looseObject({
  governmentCampaignSettings: z
    .looseObject({isSignupBannerEnabled: z.boolean().optional()})
    .optional()
    .catch(undefined),
});

export type RestaurantSettings = z.infer<typeof restaurantSettingsSchema>;

type RestaurantSettingsState = {isFetching: boolean; value: RestaurantSettings};

const initialState: RestaurantSettingsState = {isFetching: false, value: {}};
const {set, keep} = fieldSetters<RestaurantSettingsState>();

const slice = createSlice({
  name: 'restaurantSettings',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setRestaurantSettings: keep('value'),
  },
});

export const eventRestaurantSettings = slice.actions;
export default slice.reducer;
