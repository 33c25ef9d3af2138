import type {UnknownAction} from '@reduxjs/toolkit';
import {fireAndForget} from '@/base/fireAndForget';
import {whileWanted} from '@/base/whileWanted';

import {getStore} from '@/store/current';
import type {AppThunk} from '@/store/types';

import {isSameOrRenewedToken} from './sharedSession';
import {eventApiToken} from './state/apiToken';

type PushToken = string | null;

type Thunks = {
  /** Puts the device's push token back into the store, after the store was reset. */
  setPushToken: (token: PushToken) => UnknownAction | AppThunk<unknown>;
  /** Loads the configuration and the settings again, as at the start of the app. */
  initState: () => AppThunk<Promise<void>>;
  /** Signs the user out. */
  logout: () => AppThunk<Promise<void>>;
};

let thunks: Thunks | undefined;

/** Called at the start of the app. These operations belong to `src/app`, which this folder may not import. */
export function registerSessionEnd(appThunks: Thunks) {
  thunks = appThunks;
}

/**
 * True if a request was sent with the present access token. Only the 401 of such a request may end the session. After a 401 of
 * an earlier session, or if another request has ended this session already, nothing has to end.
 */
export function isCurrentSession(sentToken: string | undefined): boolean {
  return Boolean(sentToken) && sentToken === getStore().getState().apiToken.accessToken;
}

/**
 * True if a token refresh was sent with the present refresh token, so that its 401 may end the session. Without a session, true
 * only during the start of the app: later, the user may be typing on the login page, which the end of a session would reset.
 */
export function isCurrentRefresh(sentToken: string | undefined): boolean {
  const {apiToken, appReady} = getStore().getState();
  return apiToken.refreshToken ? sentToken === apiToken.refreshToken : !appReady.isAppReady;
}

/**
 * Returns a function that tells later whether the user who is signed in now still is. Use it after an `await`, before you show
 * or store a response: `const isSameUser = createSameUserCheck()`.
 */
export function createSameUserCheck(): () => boolean {
  const getSession = () => getStore().getState().apiToken;
  const {userId, refreshToken} = getSession();
  return () => {
    const session = getSession();
    if (!session.accessToken) return false;
    if (userId && session.userId) return session.userId === userId;
    // Some sessions have no user id: these are compared by their tokens. If nobody was signed in before, any user is right.
    return !refreshToken || isSameOrRenewedToken(refreshToken, session.refreshToken);
  };
}

/** Sends a request, and fails if the user has signed out before the response. So no user sees the data of another one. */
export const failIfUserChanges = <Result>(send: () => Promise<Result>): Promise<Result> =>
  whileWanted(createSameUserCheck(), 'Who asked has signed out meanwhile', send);

/** Signs the user out. Its code is there from the start of the app, so that a logout also works without a network. */
export const logout = (): AppThunk<Promise<void>> => async dispatch => thunks && dispatch(thunks.logout());

/** Repeats the start of the app, for a retry after a start that got no configuration. */
export const startAgain = (): AppThunk<Promise<void>> => async dispatch => thunks && dispatch(thunks.initState());

let isEndedByServer = false;

/**
 * True if the server has ended the session, and no user has signed in since. Staff may not have noticed, and wait for orders
 * that don't come any more.
 */
export const hasServerEndedSession = () => isEndedByServer;

/** Called after each login and token refresh. */
export const beginSession = () => {
  isEndedByServer = false;
};

/** Signs the user out after a 401 and resets the store. The login page then says that the session has ended. */
export function endExpiredSession(pushToken: PushToken = getStore().getState().pushToken) {
  const {dispatch} = getStore();
  isEndedByServer = true;
  dispatch(eventApiToken.removeToken());
  dispatch({type: 'RESET'});
  if (!thunks) return;
  dispatch(thunks.setPushToken(pushToken));
  fireAndForget(dispatch(thunks.initState()));
}
