/*
 * Keeps the fields of the onboarding's address page in the store, so that they can outlive the
 * page itself.
 */
import {createSlice} from '@reduxjs/toolkit';

import {type AddressFields, noAddress} from '@/shared/shop/addressFields';
import {mergeFields} from '@/store/formFields';

const slice = createSlice({
  name: 'onboardingAddressPage',
  initialState: noAddress,
  reducers: {
    setOnboardingAddressPage: mergeFields<AddressFields>(),
    // Returns the same object as the initial state.
    resetOnboardingAddressPage: () => noAddress,
  },
});

export const actionsOnboardingAddressPage = slice.actions;
export default slice.reducer;
