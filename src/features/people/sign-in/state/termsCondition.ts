/*
 * Holds the state of the consent to the terms, in the same shape as the ID card consent.
 */
import {createSlice} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';
import type {ConsentState} from '@/store/userConsent';

const initialState: ConsentState = {isFetching: false};
const {set, setIfGiven} = fieldSetters<ConsentState>();

const slice = createSlice({
  name: 'termsCondition',
  initialState,
  reducers: {
    setTermConditionSuccess: setIfGiven('value'),
    setTermConditionFetching: set('isFetching'),
    // Replaces the whole state, so the stored record goes as well.
    resetTermsCondition: () => initialState,
  },
});

export const eventTermsCondition = slice.actions;
export default slice.reducer;
