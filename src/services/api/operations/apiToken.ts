import {errorReports} from '@/base/errorReports';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {customTrackEvent} from '@/base/tracking';
import {backgroundTimer} from '@/device/backgroundTimer';
import {keychain} from '@/device/keychain';
import type {AppThunk} from '@/store/types';

import type {API} from '../client';
import {isUnauthorized} from '../failure';
import {beginSession, isCurrentRefresh} from '../sessionEnd';
import {isSameOrRenewedToken, renewOnce} from '../sharedSession';
import {eventApiToken, type Session} from '../state/apiToken';
import {
  DEFAULT_LIFE,
  expiryOf,
  REFRESH_AT,
  readTokenAnswer,
  refreshPeriod,
  secondsLeft,
  type TokenAnswer,
} from '../tokens';

let refreshTimer: number | undefined;

export function stopPeriodicRefresh() {
  if (refreshTimer !== undefined) backgroundTimer.clearInterval(refreshTimer);
  refreshTimer = undefined;
}

function goToLogout() {
  customTrackEvent({ec: 'tokenExpired', ea: 'login'});
  navigate('logoutPage');
}

/** Each new pair of tokens starts the timer anew: it ticks shortly before they end. */
const keepSession =
  (tokens: TokenAnswer): AppThunk =>
  dispatch => {
    dispatch(actionsApiToken.setPeriodicRefresh(refreshPeriod(tokens)));
    dispatch(actionsApiToken.setApiToken(tokens));
  };

function signIn(answer: unknown): AppThunk<TokenAnswer | undefined> {
  return dispatch => {
    if (!answer) return undefined;
    const tokens = readTokenAnswer(answer);
    dispatch(keepSession(tokens));
    return tokens;
  };
}

const sessionOf = (tokens: TokenAnswer): Session => ({
  accessToken: tokens.accessToken,
  refreshToken: tokens.refreshToken,
  expiresAt: expiryOf(tokens),
  userId: tokens.userId ?? undefined,
});

const exchangeAt = (api: API) => async (refreshToken: string) =>
  readTokenAnswer(await api.refreshToken({refreshToken}));

/** The refreshes under way, by the token that each exchanges. */
const refreshes = new Map<string, Promise<Session>>();

const refresh =
  (refreshToken: string, userId?: number): AppThunk<Promise<Session>> =>
  async (dispatch, getState, {api}) => {
    try {
      const answer = await renewOnce(refreshToken, exchangeAt(api));
      const tokens = {...answer, userId: answer.userId ?? userId};
      // Whoever signed out meanwhile stays signed out, though the calls that wait still go through.
      if (isSameOrRenewedToken(getState().apiToken.refreshToken, tokens.refreshToken)) dispatch(keepSession(tokens));
      return sessionOf(tokens);
    } catch (failure) {
      if (!isUnauthorized(failure)) throw failure;
      if (isCurrentRefresh(refreshToken)) goToLogout();
      throw new Error('401 Unauthorized', {cause: failure});
    }
  };

type Check = {
  /** So many seconds before its end the token is refreshed. */
  refreshAt?: number;
  /** By default the one that is held now. */
  session?: Session;
};

/** Set, refresh and check the session's tokens; sign in by password or by phone and one-time code. */
export const actionsApiToken = {
  keepSession,

  setApiToken:
    (tokens: TokenAnswer): AppThunk =>
    dispatch => {
      const session = sessionOf(tokens);
      const {userId} = session;
      fireAndForget(keychain.set('refreshToken', tokens.refreshToken));
      fireAndForget(keychain.set('accessToken', tokens.accessToken));
      beginSession();
      dispatch(eventApiToken.setToken(session));
      if (userId !== undefined) errorReports.setUser(String(userId));
    },

  /** Starts the one timer that keeps the session fresh, in the background too. */
  setPeriodicRefresh:
    (seconds = DEFAULT_LIFE): AppThunk =>
    dispatch => {
      stopPeriodicRefresh();
      refreshTimer = backgroundTimer.setInterval(() => {
        fireAndForget(dispatch(actionsApiToken.getAndCheckUpdateRefreshToken({refreshAt: REFRESH_AT.timer})));
      }, seconds * 1000);
    },

  login:
    (email: string, password: string, recaptchaToken: string): AppThunk<Promise<TokenAnswer | undefined>> =>
    async (dispatch, _getState, {api}) =>
      dispatch(signIn(await api.login(email, password, recaptchaToken))),

  /** Has a one-time code sent to the phone. */
  loginWithPhone:
    (phoneNumber: string): AppThunk<Promise<unknown>> =>
    (_dispatch, _getState, {api}) =>
      api.loginWithPhone(phoneNumber),

  loginWithOTP:
    (phoneNumber: string, otp: string): AppThunk<Promise<TokenAnswer | undefined>> =>
    async (dispatch, _getState, {api}) =>
      dispatch(signIn(await api.loginWithOTP(phoneNumber, otp))),

  /**
   * The check that REST, GraphQL, the live connection and web pages run before they use the access token. Any number of
   * callers with an old token cause one refresh, and share its outcome: a failure too, after which the next call tries
   * again. Gives a record whose `accessToken` is good.
   */
  getAndCheckUpdateRefreshToken:
    ({refreshAt = REFRESH_AT.call, session}: Check = {}): AppThunk<Promise<Session>> =>
    async (dispatch, getState) => {
      const held = session ?? getState().apiToken;
      if (secondsLeft(held.expiresAt) > refreshAt) return held;
      const {refreshToken} = held;
      if (!refreshToken) throw new Error('No refreshToken');
      const underWay = refreshes.get(refreshToken);
      if (underWay) return underWay;
      const refreshed = dispatch(refresh(refreshToken, held.userId)).finally(() => refreshes.delete(refreshToken));
      refreshes.set(refreshToken, refreshed);
      return refreshed;
    },
};
