import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {withinTime} from '@/base/withinTime';
import {keychain} from '@/device/keychain';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import {eventApiToken} from '@/services/api/state/apiToken';
import type {AppThunk} from '@/store/types';

import {actionsAppReady} from '../operations/appReady';
import {nextChance} from './nextChance';

/** The latest round of attempts: each start-up may begin one, and only one goes on. */
let latestRound = 0;

/** Milliseconds until a keychain that hangs counts as locked. */
const PATIENCE = 5000;

const readRefreshToken = () =>
  execPromise(withinTime(keychain.get('refreshToken'), PATIENCE, 'The keychain gave no answer'));

/**
 * A terminal often starts before its router does. The store holds the refresh token meanwhile: whoever signs in or out
 * replaces it, which ends the attempts, and an answer that comes too late changes nothing.
 */
const keepTrying =
  (refreshToken: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(eventApiToken.setToken({refreshToken, expiresAt: 0}));
    const round = ++latestRound;
    const isWaiting = () => {
      const session = getState().apiToken;
      return round === latestRound && session.refreshToken === refreshToken && !session.accessToken;
    };
    for (let attempt = 0; isWaiting(); attempt++) {
      await nextChance(attempt);
      if (isWaiting()) await execPromise(dispatch(actionsApiToken.getAndCheckUpdateRefreshToken()));
    }
    // Any other request may have signed in first.
    if (round !== latestRound || !getState().apiToken.accessToken) return;
    dispatch(actionsAppReady.setBackgroundNotification());
  };

/** A phone gives out no secrets between its restart and its first unlocking, but starts the app for a push message. */
const waitForKeychain = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const round = ++latestRound;
  for (let attempt = 0; ; attempt++) {
    await nextChance(attempt);
    const [refreshToken, failure] = await readRefreshToken();
    if (round !== latestRound || getState().apiToken.refreshToken) return;
    if (failure) continue;
    if (refreshToken) await dispatch(keepTrying(refreshToken));
    return;
  }
};

/** Signs the user of the last start in again. Ends with the first attempt; after a bad connection it goes on behind it. */
export const restoreSession = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  // A start without a configuration begins anew: what its session is exchanged for must not be asked for twice.
  if (getState().apiToken.refreshToken) return;
  const [refreshToken, failure] = await readRefreshToken();
  if (failure) fireAndForget(dispatch(waitForKeychain()));
  if (!refreshToken) return;
  const [session] = await execPromise(dispatch(actionsApiToken.updateAccessToken(refreshToken)));
  // A refused token has left the keychain: then there is nothing to try again.
  const [kept] = await readRefreshToken();
  if (!session && kept === refreshToken) fireAndForget(dispatch(keepTrying(refreshToken)));
};
