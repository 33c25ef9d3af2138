import type {UnknownAction} from '@reduxjs/toolkit';
import {failIfStale} from '@/base/failIfStale';
import {fireAndForget} from '@/base/fireAndForget';

import {getStore} from '@/store/current';
import type {AppThunk} from '@/store/types';

import {isSameSession} from './renewals';
import {eventApiToken} from './state/apiToken';

type PushToken = string | null;

type Callbacks = {
  /** Puts the push token back into the store, after a reset of the store. */
  setPushToken: (token: PushToken) => UnknownAction | AppThunk<unknown>;
  /** Repeats the start of the app, up to the login page. */
  initState: () => AppThunk<Promise<void>>;
  logout: () => AppThunk<Promise<void>>;
};

let callbacks: Callbacks | undefined;

/** Called at the start of the app, since this folder may not import `src/app`. */
export function registerSessionEnd(appCallbacks: Callbacks) {
  callbacks = appCallbacks;
}

/** Signs the user out. Also works without a network, since its code loads when the app starts. */
export const logout = (): AppThunk<Promise<void>> => async dispatch => callbacks && dispatch(callbacks.logout());

/** Repeats a start of the app that got no configuration. */
export const retryAppStart = (): AppThunk<Promise<void>> => async dispatch =>
  callbacks && dispatch(callbacks.initState());

let isEndedByServer = false;

/** True if the server has ended the session, and nobody has signed in since. Staff may not know that no orders come. */
export const hasServerEndedSession = () => isEndedByServer;

export const markSessionStarted = () => {
  isEndedByServer = false;
};

/** True if a request was sent with the present access token. Only then may its 401 end the session. */
export function isCurrentSession(sentToken: string | undefined): boolean {
  return Boolean(sentToken) && sentToken === getStore().getState().apiToken.accessToken;
}

/**
 * True if the 401 of a token refresh may end the session: the present refresh token was sent, or nobody is signed in
 * and the app is still starting.
 */
export function mayRefusedRefreshEndSession(sentToken: string | undefined): boolean {
  const {apiToken, appReady} = getStore().getState();
  if (apiToken.refreshToken) return sentToken === apiToken.refreshToken;
  // Once the app has started, the user may be typing on the login page, which must not be reset.
  return !appReady.isAppReady;
}

/** Signs the user out after a 401. The login page says that the session has ended. */
export function endExpiredSession(pushToken: PushToken = getStore().getState().pushToken) {
  const {dispatch} = getStore();
  isEndedByServer = true;
  dispatch(eventApiToken.removeToken());
  dispatch({type: 'RESET'});
  if (!callbacks) return;
  dispatch(callbacks.setPushToken(pushToken));
  fireAndForget(dispatch(callbacks.initState()));
}

/** Returns a function that tells later whether the same user is still signed in. Check this after an `await`. */
export function createSameUserCheck(): () => boolean {
  const getSession = () => getStore().getState().apiToken;
  const {userId, refreshToken} = getSession();
  return () => {
    const session = getSession();
    if (!session.accessToken) return false;
    if (userId && session.userId) return session.userId === userId;
    // If nobody was signed in before, any user counts as the same.
    if (!refreshToken) return true;
    // Some sessions have no user id, so compare their tokens.
    return isSameSession(refreshToken, session.refreshToken);
  };
}

/** Sends a request, and fails if the user has signed out before the response. */
export const failIfUserChanges = <Result>(send: () => Promise<Result>): Promise<Result> =>
  failIfStale(createSameUserCheck(), 'Who asked has signed out meanwhile', send);
