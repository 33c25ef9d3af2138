import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import {fireAndForget} from '@/base/fireAndForget';

import {keychain} from '@/device/keychain';
import type {AppThunk, RootState} from '@/store/types';

/** A user is signed in if there is an `accessToken`. */
export type Session = {
  accessToken?: string;
  refreshToken?: string;
  /** In seconds on the clock of `steadySeconds`. Compare it by `secondsLeft`, not with the device's date. */
  expiresAt: number;
  userId?: number;
};

const initialState: Session = {expiresAt: 0};

/** The session of the signed-in user. */
const slice = createSlice({
  name: 'apiToken',
  initialState,
  reducers: {
    setToken: (_state, {payload}: PayloadAction<Session>) => payload,
    clearToken: () => initialState,
  },
});

/** Removes the session, also from the phone's keychain. */
const removeToken = (): AppThunk => dispatch => {
  // Nothing stores "expiresAt" in the keychain now, but an earlier version may have.
  for (const key of ['refreshToken', 'accessToken', 'expiresAt']) fireAndForget(keychain.remove(key));
  dispatch(slice.actions.clearToken());
};

export const eventApiToken = {setToken: slice.actions.setToken, removeToken};

export const selectAccessToken = (state: RootState) => state.apiToken.accessToken;

/** True if the device has a session, but couldn't refresh its access token yet, for example without a network. */
export const selectIsAwaitingAccessToken = ({apiToken}: RootState) =>
  Boolean(apiToken.refreshToken && !apiToken.accessToken);

export default slice.reducer;
