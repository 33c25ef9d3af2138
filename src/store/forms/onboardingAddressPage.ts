/*
 * Holds the address form of the onboarding as one slice of the store. All parts start as empty
 * texts; one action changes fields through `mergeFields`, the other puts the whole form back.
 */
import {createSlice} from '@reduxjs/toolkit';

import {type Field, mergeFields} from './pageForm';

export type OnboardingAddressPage = {
  /** A landmark or hint for finding the place. */
  spot: Field<string>;
  houseNo: Field<string>;
  street: Field<string>;
  subDistrict: Field<string>;
  district: Field<string>;
  city: Field<string>;
  zip: Field<string>;
};

const initialState: OnboardingAddressPage = {
  spot: {value: ''},
  houseNo: {value: ''},
  street: {value: ''},
  subDistrict: {value: ''},
  district: {value: ''},
  city: {value: ''},
  zip: {value: ''},
};

const slice = createSlice({
  name: 'onboardingAddressPage',
  initialState,
  reducers: {
    setOnboardingAddressPage: mergeFields<OnboardingAddressPage>(),
    // A returned value replaces the whole state. The same object can serve each time, since Immer
    // changes drafts and not the object itself.
    resetOnboardingAddressPage: () => initialState,
  },
});

export const actionsOnboardingAddressPage = slice.actions;
export default slice.reducer;
