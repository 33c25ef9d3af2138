/*
 * Stores the outcome of the last attempt to start the ads service.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

/** Result of starting the ads service. */
type State = {ready: boolean; error: Error | null};

const initialState: State = {ready: false, error: null};

const slice = createSlice({
  name: 'googleMobileAds',
  initialState,
  reducers: {
    // The payload replaces the whole state, so a success must also pass `error: null`.
    update: (state, {payload}: PayloadAction<State | undefined>) => payload ?? state,
    /** Unused. */
    reset: () => initialState,
  },
});

export const eventGoogleMobileAds = slice.actions;
export default slice.reducer;
