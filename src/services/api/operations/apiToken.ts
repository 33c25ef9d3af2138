import {errorReports} from '@/base/errorReports';
import {navigate} from '@/base/navigate';
import {customTrackEvent} from '@/base/tracking';
import {backgroundTimer} from '@/device/backgroundTimer';
import {keychain} from '@/device/keychain';
import type {AppThunk} from '@/store/types';

import {isUnauthorized} from '../failure';
import {isCurrentRefresh} from '../sessionEnd';
import {eventApiToken, type Session} from '../state/apiToken';
import {DEFAULT_LIFE, expiryOf, readTokenAnswer, refreshPeriod, secondsLeft, type TokenAnswer} from '../tokens';

let refreshTimer: number | undefined;

export function stopPeriodicRefresh() {
  if (refreshTimer !== undefined) backgroundTimer.clearInterval(refreshTimer);
  refreshTimer = undefined;
}

function goToLogout() {
  customTrackEvent({ec: 'tokenExpired', ea: 'login'});
  navigate('logoutPage');
}

function signIn(answer: unknown): AppThunk<TokenAnswer | undefined> {
  return dispatch => {
    if (!answer) return undefined;
    const tokens = readTokenAnswer(answer);
    dispatch(actionsApiToken.setPeriodicRefresh(refreshPeriod(tokens)));
    dispatch(actionsApiToken.setApiToken(tokens));
    return tokens;
  };
}

/** Set, refresh and check the session's tokens; sign in by password or by phone and one-time code. */
export const actionsApiToken = {
  setApiToken:
    (tokens: TokenAnswer): AppThunk =>
    dispatch => {
      const {accessToken, refreshToken} = tokens;
      const userId = tokens.userId ?? undefined;
      keychain.set('refreshToken', refreshToken).catch(() => {});
      keychain.set('accessToken', accessToken).catch(() => {});
      dispatch(eventApiToken.setToken({accessToken, refreshToken, expiresAt: expiryOf(tokens), userId}));
      if (userId !== undefined) errorReports.setUser(String(userId));
    },

  /** Starts the one timer that keeps the session fresh, in the background too. */
  setPeriodicRefresh:
    (seconds = DEFAULT_LIFE): AppThunk =>
    dispatch => {
      stopPeriodicRefresh();
      refreshTimer = backgroundTimer.setInterval(() => {
        dispatch(actionsApiToken.getAndCheckUpdateRefreshToken()).catch(() => {});
      }, seconds * 1000);
    },

  /** Exchanges a refresh token for a new session. Gives nothing when that failed. */
  updateAccessToken:
    (refreshToken: string): AppThunk<Promise<TokenAnswer | undefined>> =>
    async (dispatch, _getState, {api}) => {
      try {
        const tokens = readTokenAnswer(await api.refreshToken({refreshToken}));
        dispatch(actionsApiToken.setApiToken(tokens));
        dispatch(actionsApiToken.setPeriodicRefresh(refreshPeriod(tokens)));
        return tokens;
      } catch (failure) {
        if (isUnauthorized(failure) && isCurrentRefresh(refreshToken)) goToLogout();
        return undefined;
      }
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
   * The check that REST, GraphQL, the live connection and web pages run before they use the access token: one at a
   * time, so that any number of callers with an old token cause one refresh. Gives a record whose `accessToken` is good.
   */
  getAndCheckUpdateRefreshToken:
    (): AppThunk<Promise<Pick<Session, 'accessToken'>>> =>
    (dispatch, getState, {api}) =>
      api.mutex.run(async () => {
        const session = getState().apiToken;
        if (secondsLeft(session.expiresAt) > 30) return session;

        const {refreshToken} = session;
        if (!refreshToken) throw new Error('No refreshToken');
        try {
          const answer = readTokenAnswer(await api.refreshToken({refreshToken}));
          const tokens = {...answer, userId: answer.userId ?? session.userId};
          // Whoever signed out meanwhile stays signed out, though the call that waits still goes through.
          if (getState().apiToken.refreshToken === refreshToken) dispatch(actionsApiToken.setApiToken(tokens));
          return tokens;
        } catch (failure) {
          if (!isUnauthorized(failure)) throw failure;
          if (isCurrentRefresh(refreshToken)) goToLogout();
          throw new Error('401 Unauthorized', {cause: failure});
        }
      }),
};
