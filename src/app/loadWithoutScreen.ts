import {execPromise} from '@/base/execPromise';
import {storeAppReady, storeMainMenuTried} from '@/base/readiness';
import {retryWithPauses} from '@/base/retryWithPauses';
import {appState} from '@/device/appState';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from '@/store/current';
import {ensureShopsLoaded} from '@/store/ensureShopsLoaded';
import {whenState} from '@/store/whenState';

import {actionsInitApp} from './operations/initApp';

/**
 * Milliseconds between the attempts to load the shops. They fit into the minute that the app has for a push message.
 * Later, the search for missed orders loads the shops.
 */
const RETRY_PAUSES = [1000, 2000, 4000, 8000, 16_000];

/** Loads the user and the shops, which every alert of an order needs. Usually the screens load them. */
export async function loadShopsWithoutScreen() {
  await storeAppReady;
  const {dispatch, getState} = getStore();
  const {appReady, apiToken} = getState();
  if (appState.current() !== 'background' || !apiToken.accessToken) return;
  if (!appReady.mainMenuReady && !appReady.mainMenuFetching) await dispatch(actionsInitApp.initMainMenu());
  await execPromise(retryWithPauses(ensureShopsLoaded, RETRY_PAUSES, createSameUserCheck()));
}

/** Waits for the session and the shops, since the push message may have started the app. Doesn't wait if signed out. */
export async function waitUntilReadyToPrint() {
  await storeAppReady;
  const {accessToken, refreshToken} = getStore().getState().apiToken;
  if (!accessToken && !refreshToken) return;
  // Without a network, the app's start ends before the session is restored. So wait for the access token, too.
  await whenState(selectAccessToken);
  await loadShopsWithoutScreen();
  await storeMainMenuTried;
}
