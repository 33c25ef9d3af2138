/*
 * Describes the settings of a shop as a schema, derives their type from it, and keeps them in a
 * slice beside a flag for a running fetch. Keys that the schema does not name pass through it as
 * unknown values.
 */
import * as v from '@badrap/valita';
import {createSlice} from '@reduxjs/toolkit';

import {withFallback} from '@/base/shape';
import {fieldSetters} from '@/store/fieldSetters';

/** The settings of a shop. `governmentCampaignSettings` is the only field that the app knows. */
export const restaurantSettingsSchema = v
  .object({
    governmentCampaignSettings: withFallback(
      v.object({isSignupBannerEnabled: v.boolean().optional()}).rest(v.unknown()),
      undefined,
    ),
  })
  .rest(v.unknown());

/**
 * Partial because the state starts as `{}`, so a reader must expect `governmentCampaignSettings`
 * to be missing.
 */
export type RestaurantSettings = Partial<v.Infer<typeof restaurantSettingsSchema>>;

type RestaurantSettingsState = {isFetching: boolean; value: RestaurantSettings};

const initialState: RestaurantSettingsState = {isFetching: false, value: {}};
const {set, setIfGiven} = fieldSetters<RestaurantSettingsState>();

/** Unused. */
const slice = createSlice({
  name: 'restaurantSettings',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setRestaurantSettings: setIfGiven('value'),
  },
});

export const eventRestaurantSettings = slice.actions;
export default slice.reducer;
