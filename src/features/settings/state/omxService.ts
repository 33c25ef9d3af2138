/*
 * Keeps which services the current shop offers, together with a flag for a running fetch. The
 * value has the shape of the query's answer, while the answer to the mutation changes just two of
 * its switches. Moving to another shop drops all of it.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {GetDpqInFormationQuery, UpdateDpqInformationMutation} from '@/services/graphql/types.generated';

import {anotherShop} from '@/store/anotherShop';
import type {AnswerPart} from '@/store/answerPart';
import {fieldSetters} from '@/store/fieldSetters';

export type ServiceInformation = AnswerPart<GetDpqInFormationQuery, ['my', 'business', 'dpqInformation']>;
type Switches = AnswerPart<UpdateDpqInformationMutation, ['restaurantFeatureSettingsUpdate']>;

type State = {value: ServiceInformation; isFetching: boolean};

/**
 * Until an answer arrives, each service reads as switched off.
 */
const initialState: State = {
  value: {
    pickupAvailable: false,
    deliveryAvailable: false,
    dineInAvailable: false,
    notificationSettings: {continuousVoiceNotificationEnabled: false},
  },
  isFetching: false,
};
const {set, keep} = fieldSetters<State>();

const slice = createSlice({
  name: 'omxService',
  initialState,
  reducers: {
    updateOMXService: keep('value'),
    // An empty answer changes nothing. Otherwise `deliveryAvailable` and `notificationSettings`
    // stay as they were, since the mutation's answer is not used for them.
    updatePickUpAndDineIn({value}, {payload}: PayloadAction<Switches | null | undefined>) {
      if (!payload) return;
      value.pickupAvailable = payload.pickupAvailable;
      value.dineInAvailable = payload.dineInAvailable;
    },
    setOMXServiceFetching: set('isFetching'),
  },
  // Resets the fetching flag too, so nothing of the previous shop shows under the next one.
  extraReducers: builder => builder.addCase(anotherShop, () => initialState),
});

export const eventOmxService = slice.actions;
export default slice.reducer;
