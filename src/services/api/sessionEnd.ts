import type {UnknownAction} from '@reduxjs/toolkit';
import {fireAndForget} from '@/base/fireAndForget';
import {whileWanted} from '@/base/whileWanted';

import {getStore} from '@/store/current';
import type {AppThunk} from '@/store/types';

import {isSameOrRenewedToken} from './sharedSession';
import {eventApiToken} from './state/apiToken';

type PushToken = string | null;

type Steps = {
  /** Puts the device's push token back into the emptied store. */
  setPushToken: (token: PushToken) => UnknownAction | AppThunk<unknown>;
  /** Builds anew what the app needs before somebody signs in. */
  initState: () => AppThunk<Promise<void>>;
  /** Ends the session for somebody who wants to leave it. */
  logout: () => AppThunk<Promise<void>>;
};

let steps: Steps | undefined;

/** The app hands in the steps of the rooms above when it starts. */
export function registerSessionEnd(next: Steps) {
  steps = next;
}

/**
 * Whether a refused call belonged to the session that is held now. The 401 of an earlier session, or of a call
 * beside the one that already ended this session, must end nothing. A call without a token speaks for none.
 */
export function isCurrentSession(sentToken: string | undefined): boolean {
  return Boolean(sentToken) && sentToken === getStore().getState().apiToken.accessToken;
}

/**
 * The same for a refresh, which has no access token. At the start nobody holds a session yet, and it counts. Once the app
 * is ready, somebody may be typing at the login.
 */
export function isCurrentRefresh(sentToken: string | undefined): boolean {
  const {apiToken, appReady} = getStore().getState();
  return apiToken.refreshToken ? sentToken === apiToken.refreshToken : !appReady.isAppReady;
}

/** Gives what tells later whether the same user is still signed in. A session that names nobody goes by its tokens. */
export function createSameUserCheck(): () => boolean {
  const getSession = () => getStore().getState().apiToken;
  const {userId, refreshToken} = getSession();
  return () => {
    const now = getSession();
    if (!now.accessToken) return false;
    if (userId && now.userId) return now.userId === userId;
    // Whoever asked before a sign-in asked for whoever that would be.
    return !refreshToken || isSameOrRenewedToken(refreshToken, now.refreshToken);
  };
}

/** What a question is answered with belongs to who asked it: it fails when somebody else is signed in by then, or nobody. */
export const failIfUserChanges = <Answer>(ask: () => Promise<Answer>): Promise<Answer> =>
  whileWanted(createSameUserCheck(), 'Who asked has signed out meanwhile', ask);

/** What the logout page does. That page can't load anything first: without a network nobody could leave. */
export const logout = (): AppThunk<Promise<void>> => async dispatch => steps && dispatch(steps.logout());

/** Tries the start-up again that got no configuration. */
export const startAgain = (): AppThunk<Promise<void>> => async dispatch => steps && dispatch(steps.initState());

let isEnded = false;

/** Whether the server has ended the session, and nobody has signed in since: staff may not know that no order comes. */
export const hasServerEndedSession = () => isEnded;

export const beginSession = () => {
  isEnded = false;
};

/** Ends the session after a 401, for REST and GraphQL alike. The login says so. */
export function endExpiredSession(pushToken: PushToken = getStore().getState().pushToken) {
  const {dispatch} = getStore();
  isEnded = true;
  dispatch(eventApiToken.removeToken());
  dispatch({type: 'RESET'});
  if (!steps) return;
  dispatch(steps.setPushToken(pushToken));
  fireAndForget(dispatch(steps.initState()));
}
