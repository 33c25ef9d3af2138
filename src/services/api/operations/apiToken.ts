import {errorReports} from '@/base/errorReports';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {customTrackEvent} from '@/base/tracking';
import {backgroundTimer} from '@/device/backgroundTimer';
import {keychain} from '@/device/keychain';
import type {AppThunk} from '@/store/types';

import {isUnauthorized} from '../failure';
import {isSameSession} from '../renewals';
import {markSessionStarted, mayRefusedRefreshEndSession} from '../sessionEnd';
import {renewOnce} from '../sharedSession';
import {eventApiToken, type Session} from '../state/apiToken';
import {
  DEFAULT_SECONDS,
  expiryOf,
  MIN_SECONDS,
  readTokenResponse,
  refreshPeriod,
  secondsLeft,
  type TokenResponse,
} from '../tokens';

// Signs in, and keeps the session valid. The server's response has the *tokens*: an access token for requests, and a
// refresh token to get the next tokens. The store keeps them as the *session*.

const toSession = (tokens: TokenResponse): Session => ({
  accessToken: tokens.accessToken,
  refreshToken: tokens.refreshToken,
  expiresAt: expiryOf(tokens),
  userId: tokens.userId ?? undefined,
});

let refreshTimer: number | undefined;

export function stopPeriodicRefresh() {
  if (refreshTimer !== undefined) backgroundTimer.clearInterval(refreshTimer);
  refreshTimer = undefined;
}

/** Opens the logout page over the login, which the REST client has already opened after the same 401. */
function goToLogout() {
  customTrackEvent({ec: 'tokenExpired', ea: 'login'});
  navigate('logoutPage');
}

/** Stores new tokens, and restarts the timer that refreshes them before they expire. */
const keepSession =
  (tokens: TokenResponse): AppThunk =>
  dispatch => {
    dispatch(actionsApiToken.setPeriodicRefresh(refreshPeriod(tokens)));
    dispatch(actionsApiToken.setApiToken(tokens));
  };

/** Stores the tokens of the response to a login, if there is one. */
function storeLogin(response: unknown): AppThunk<TokenResponse | undefined> {
  return dispatch => {
    if (!response) return undefined;
    const tokens = readTokenResponse(response);
    dispatch(keepSession(tokens));
    return tokens;
  };
}

/** Refreshes in flight, by refresh token. */
const refreshes = new Map<string, Promise<Session>>();

/** Exchanges a refresh token for a new session. After a 401, opens the logout page. */
const refresh =
  (refreshToken: string, userId?: number): AppThunk<Promise<Session>> =>
  async (dispatch, getState, {api}) => {
    const exchange = async (token: string) => readTokenResponse(await api.refreshToken({refreshToken: token}));
    try {
      const response = await renewOnce(refreshToken, exchange);
      const tokens = {...response, userId: response.userId ?? userId};
      // If the user has signed out meanwhile, the tokens aren't stored. Only requests that are waiting for this refresh
      // use them.
      const isStillSignedIn = isSameSession(getState().apiToken.refreshToken, tokens.refreshToken);
      if (isStillSignedIn) dispatch(keepSession(tokens));
      return toSession(tokens);
    } catch (failure) {
      if (!isUnauthorized(failure)) throw failure;
      if (mayRefusedRefreshEndSession(refreshToken)) goToLogout();
      throw new Error('401 Unauthorized', {cause: failure});
    }
  };

type RefreshOptions = {
  /** The token is refreshed if it has only so many seconds left. */
  minSeconds?: number;
  /** By default the present session. */
  session?: Session;
};

export const actionsApiToken = {
  keepSession,

  /**
   * Stores new tokens, also in the keychain. `keepSession` does the same, and restarts the timer that refreshes them.
   */
  setApiToken:
    (tokens: TokenResponse): AppThunk =>
    dispatch => {
      const session = toSession(tokens);
      const {userId} = session;
      fireAndForget(keychain.set('refreshToken', tokens.refreshToken));
      fireAndForget(keychain.set('accessToken', tokens.accessToken));
      markSessionStarted();
      dispatch(eventApiToken.setToken(session));
      if (userId !== undefined) errorReports.setUser(String(userId));
    },

  /** The timer also runs while the app is in the background. */
  setPeriodicRefresh:
    (seconds = DEFAULT_SECONDS): AppThunk =>
    dispatch => {
      stopPeriodicRefresh();
      refreshTimer = backgroundTimer.setInterval(() => {
        fireAndForget(dispatch(actionsApiToken.getAndCheckUpdateRefreshToken({minSeconds: MIN_SECONDS.timer})));
      }, seconds * 1000);
    },

  login:
    (email: string, password: string, recaptchaToken: string): AppThunk<Promise<TokenResponse | undefined>> =>
    async (dispatch, _getState, {api}) =>
      dispatch(storeLogin(await api.login(email, password, recaptchaToken))),

  /** The server sends a one-time code to the phone. */
  loginWithPhone:
    (phoneNumber: string): AppThunk<Promise<unknown>> =>
    (_dispatch, _getState, {api}) =>
      api.loginWithPhone(phoneNumber),

  loginWithOTP:
    (phoneNumber: string, otp: string): AppThunk<Promise<TokenResponse | undefined>> =>
    async (dispatch, _getState, {api}) =>
      dispatch(storeLogin(await api.loginWithOTP(phoneNumber, otp))),

  /**
   * Returns a session with a valid `accessToken`, after a refresh if the token is about to expire. Call this before
   * each use of the token. Callers at the same time share one refresh, and its failure.
   */
  getAndCheckUpdateRefreshToken:
    ({minSeconds = MIN_SECONDS.call, session}: RefreshOptions = {}): AppThunk<Promise<Session>> =>
    async (dispatch, getState) => {
      const current = session ?? getState().apiToken;
      if (secondsLeft(current.expiresAt) > minSeconds) return current;
      const {refreshToken} = current;
      if (!refreshToken) throw new Error('No refreshToken');
      const inFlight = refreshes.get(refreshToken);
      if (inFlight) return inFlight;
      const refreshed = dispatch(refresh(refreshToken, current.userId)).finally(() => refreshes.delete(refreshToken));
      refreshes.set(refreshToken, refreshed);
      return refreshed;
    },
};
