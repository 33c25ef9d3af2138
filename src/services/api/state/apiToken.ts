import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import {fireAndForget} from '@/base/fireAndForget';

import {keychain} from '@/device/keychain';
import type {AppThunk, RootState} from '@/store/types';

/** The signed-in user's session. A non-empty `accessToken` is the sign of a signed-in user. */
export type Session = {
  accessToken?: string;
  refreshToken?: string;
  /** End of the access token's life by the device's clock, in whole Unix seconds. */
  expiresAt: number;
  userId?: number;
};

const initialState: Session = {expiresAt: 0};

const slice = createSlice({
  name: 'apiToken',
  initialState,
  reducers: {
    setToken: (_state, {payload}: PayloadAction<Session>) => payload,
    clearToken: () => initialState,
  },
});

/** Forgets the session, in the keychain too. */
const removeToken = (): AppThunk => dispatch => {
  for (const key of ['refreshToken', 'accessToken', 'expiresAt']) fireAndForget(keychain.remove(key));
  dispatch(slice.actions.clearToken());
};

export const eventApiToken = {setToken: slice.actions.setToken, removeToken};

export const selectAccessToken = (state: RootState) => state.apiToken.accessToken;

/** Whether there is a session that only waits for a connection to the gateway. */
export const selectIsAwaitingAccessToken = ({apiToken}: RootState) =>
  Boolean(apiToken.refreshToken && !apiToken.accessToken);

export default slice.reducer;
