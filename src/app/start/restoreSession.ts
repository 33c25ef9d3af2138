import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {waitBeforeRetry} from '@/base/waitBeforeRetry';
import {withinTime} from '@/base/withinTime';
import {keychain} from '@/device/keychain';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import {eventApiToken} from '@/services/api/state/apiToken';
import type {AppThunk} from '@/store/types';

/** Milliseconds after which a keychain that doesn't respond counts as locked. */
const KEYCHAIN_TIMEOUT_MS = 5000;

/**
 * Copies the refresh token of the last run from the keychain to the store, and gets an access token for it. Throws if
 * a retry may help.
 */
const restoreOnce =
  (isCancelled: () => boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const hasRefreshToken = () => Boolean(getState().apiToken.refreshToken);
    if (!hasRefreshToken()) {
      const refreshToken = await withinTime(
        keychain.get('refreshToken'),
        KEYCHAIN_TIMEOUT_MS,
        'The keychain gave no answer',
      );
      // The user may have signed in or out meanwhile.
      if (!refreshToken || hasRefreshToken() || isCancelled()) return;
      dispatch(eventApiToken.setToken({refreshToken, expiresAt: 0}));
    }
    await dispatch(actionsApiToken.getAndCheckUpdateRefreshToken());
  };

/**
 * Restores the session of the last run. The caller waits only for the first attempt; retries follow in the background.
 * - A terminal often starts before its router.
 * - After a restart, a phone can start the app for a push message, but keeps the secrets locked until it is first
 *   unlocked.
 */
export const restoreSession =
  (isCancelled: () => boolean): AppThunk<Promise<void>> =>
  async dispatch => {
    const [, failure] = await execPromise(dispatch(restoreOnce(isCancelled)));
    const retryUntilRestored = async () => {
      for (let attempt = 0; ; attempt++) {
        await waitBeforeRetry(attempt);
        if (isCancelled()) return;
        const [, retryFailure] = await execPromise(dispatch(restoreOnce(isCancelled)));
        if (retryFailure === undefined) return;
      }
    };
    if (failure && !isCancelled()) fireAndForget(retryUntilRestored());
  };
