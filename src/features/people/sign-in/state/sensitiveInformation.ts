/*
 * Holds the state of the ID card consent: whether a request is running, and the latest record,
 * which is undefined until one has been stored.
 */
import {createSlice} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';
import type {ConsentState} from '@/store/userConsent';

const initialState: ConsentState = {isFetching: false};
const {set, setIfGiven} = fieldSetters<ConsentState>();

const slice = createSlice({
  name: 'sensitiveInformation',
  initialState,
  reducers: {
    setSensitiveInfoSuccess: setIfGiven('value'),
    setSensitiveInfoFetching: set('isFetching'),
    /** Unused. */
    resetSensitiveInfo: () => initialState,
  },
});

export const eventSensitiveInformation = slice.actions;
export default slice.reducer;
