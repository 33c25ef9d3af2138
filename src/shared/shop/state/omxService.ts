/*
 * Keeps which services the managed shop takes part in. A load replaces the whole record, while a
 * switch of self-pickup or dine-in only patches two of its flags.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {GetDpqInFormationQuery, UpdateDpqInformationMutation} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

export type ServiceInformation = ResponsePart<GetDpqInFormationQuery, ['my', 'business', 'dpqInformation']>;
type Switches = ResponsePart<UpdateDpqInformationMutation, ['restaurantFeatureSettingsUpdate']>;

/** `value`: the services in which the managed shop takes part. Undefined until they are loaded. */
type State = {value?: ServiceInformation};

const initialState: State = {};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'omxService',
  initialState,
  reducers: {
    updateOMXService: set('value'),
    updatePickUpAndDineIn({value}, {payload}: PayloadAction<Switches>) {
      // Before the first load there is no record to patch, and one built from the switches would
      // lack `deliveryAvailable`.
      if (!value) return;
      value.pickupAvailable = payload.pickupAvailable;
      value.dineInAvailable = payload.dineInAvailable;
    },
  },
  // Back to no record, so switches that arrive before the new shop's services are loaded change
  // nothing.
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventOmxService = slice.actions;
export default slice.reducer;
