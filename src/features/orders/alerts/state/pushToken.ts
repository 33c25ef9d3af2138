/*
 * Holds the push token in the store: null at the start, then whatever `setPushToken` was last
 * given, including null.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

const initialState = null as string | null;

/** The device's address for push messages. */
const slice = createSlice({
  name: 'pushToken',
  initialState,
  reducers: {setPushToken: (_state, {payload}: PayloadAction<string | null>) => payload},
});

export const eventPushToken = slice.actions;
export default slice.reducer;
