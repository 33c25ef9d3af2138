import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {waitBeforeRetry} from '@/base/waitBeforeRetry';
import {withinTime} from '@/base/withinTime';
import {keychain} from '@/device/keychain';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import {eventApiToken} from '@/services/api/state/apiToken';
import type {AppThunk} from '@/store/types';

/** Milliseconds until a keychain that hangs counts as locked. */
const KEYCHAIN_TIMEOUT = 5000;

/**
 * The store takes over the token of the last run, and the check before every request exchanges it: it is good for one
 * exchange, whoever asks. Fails while that may still work.
 */
const signIn =
  (isOver: () => boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const hasRefreshToken = () => Boolean(getState().apiToken.refreshToken);
    if (!hasRefreshToken()) {
      const refreshToken = await withinTime(
        keychain.get('refreshToken'),
        KEYCHAIN_TIMEOUT,
        'The keychain gave no answer',
      );
      // Somebody may have signed in meanwhile, or out.
      if (!refreshToken || hasRefreshToken() || isOver()) return;
      dispatch(eventApiToken.setToken({refreshToken, expiresAt: 0}));
    }
    await dispatch(actionsApiToken.getAndCheckUpdateRefreshToken());
  };

/**
 * Signs the user of the last start in again. Ends with the first attempt, and goes on behind it: a terminal often starts
 * before its router does, and a phone gives out no secrets between its restart and its first unlocking, but starts the app
 * for a push message.
 */
export const restoreSession =
  (isOver: () => boolean): AppThunk<Promise<void>> =>
  async dispatch => {
    const [, failure] = await execPromise(dispatch(signIn(isOver)));
    const keepTrying = async () => {
      for (let attempt = 0; ; attempt++) {
        await waitBeforeRetry(attempt);
        if (isOver()) return;
        const [, retryFailure] = await execPromise(dispatch(signIn(isOver)));
        if (retryFailure === undefined) return;
      }
    };
    if (failure && !isOver()) fireAndForget(keepTrying());
  };
