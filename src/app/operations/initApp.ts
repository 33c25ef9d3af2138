import satisfies from 'semver/functions/satisfies';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {loadWithRetries} from '@/base/loadWithRetries';
import {waitBeforeRetry} from '@/base/waitBeforeRetry';
import {isFeatureFlagEnabled} from '@/config/flags';
import {actionsConfig} from '@/config/operations/config';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {errorReporting} from '@/device/errorReporting';
import {facts} from '@/device/facts';
import {eventPushToken} from '@/features/orders/alerts/state/pushToken';
import {storedLanguageApplied} from '@/i18n/i18n';
import {loadTranslations} from '@/i18n/loadTranslations';
import {hasServerEndedSession} from '@/services/api/sessionEnd';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {stopAllSound} from '@/shared/alerts/orderSounds';
import {actionsStorage} from '@/store/operations/storage';
import {eventAppReady} from '@/store/state/appReady';
import type {AppThunk} from '@/store/types';
import {whenState} from '@/store/whenState';
import {customToast} from '@/ui/customToast';
import {endSession} from '../start/endSession';
import {loadRemoteValues} from '../start/remoteValues';
import {restoreSession} from '../start/restoreSession';
import {restoreStoredState} from '../start/restoreStoredState';
import {initAppsFlyer} from '../start/startAttribution';
import {actionsAppReady} from './appReady';

/**
 * Number of the latest start. A logout, a refused session and each retry begin a new one. It cancels what the earlier
 * ones still wait for.
 */
let latestStart = 0;

/** Returns a function that is true once a newer start has begun. */
function createCancelCheck() {
  const ownStart = latestStart;
  return () => ownStart !== latestStart;
}

/** Loads the session, the settings and the configuration side by side, since none of them needs another. */
const loadSessionAndSettings =
  (isCancelled: () => boolean): AppThunk<Promise<void>> =>
  async dispatch => {
    await Promise.allSettled([
      dispatch(loadRemoteValues()).then(() => dispatch(actionsInitApp.disableSentry())),
      dispatch(restoreSession(isCancelled)),
      dispatch(actionsConfig.getConfig()),
      dispatch(actionsStorage.getStorageValues()),
      storedLanguageApplied,
    ]);
  };

/** The background service needs a session. That may come later, by a login or from a keychain that is still locked. */
const startBackgroundService =
  (isCancelled: () => boolean): AppThunk =>
  (dispatch, getState) => {
    dispatch(actionsAppReady.setBackgroundNotification());
    if (selectAccessToken(getState())) return;
    void whenState(selectAccessToken).then(() => {
      if (!isCancelled()) dispatch(actionsAppReady.setBackgroundNotification());
    });
  };

/**
 * Starts the app. Without a configuration, from the server or an earlier run, it can't work. Then all steps are retried
 * in the background.
 */
const start =
  (attempt: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    latestStart++;
    const isCancelled = createCancelCheck();
    // Failures are ignored: an external service that fails must not keep the shop offline.
    await execPromise(dispatch(restoreStoredState()));
    if (isCancelled()) return;
    await execPromise(dispatch(loadSessionAndSettings(isCancelled)));
    if (isCancelled()) return;

    dispatch(startBackgroundService(isCancelled));
    const hasFailed = !getState().config.value;
    dispatch(eventAppReady.setStartFailed(hasFailed));
    if (hasFailed) {
      void dispatch(retryStart(attempt, isCancelled));
      return;
    }
    dispatch(actionsAppReady.setIsAppReady(true));
    fireAndForget(dispatch(actionsAppReady.setForceUpdate()));
    fireAndForget(loadTranslations());
    fireAndForget(dispatch(initAppsFlyer()));
  };

const retryStart =
  (failedAttempt: number, isCancelled: () => boolean): AppThunk<Promise<void>> =>
  async dispatch => {
    await waitBeforeRetry(failedAttempt);
    if (!isCancelled()) await dispatch(start(failedAttempt + 1));
  };

export const actionsInitApp = {
  resetStore: () => ({type: 'RESET'}),

  /** Loads the state from the device and the servers: at each start, also without a screen, and after each session. */
  initState: (): AppThunk<Promise<void>> => dispatch => {
    // End the sounds and the toast of the last session. At the login page, staff couldn't do that.
    if (latestStart > 0) {
      // If the server has ended the session, an order may still wait for staff. Then its sound plays to the end.
      if (!hasServerEndedSession()) stopAllSound();
      customToast.hide();
    }
    return dispatch(start(0));
  },

  /** Ends error reporting, but only if the platform doesn't want reports from this version of the app. */
  disableSentry: (): AppThunk => () => {
    if (!satisfies(facts.appVersion, String(getRemoteConfigValue('sentryMinVersion')))) errorReporting.close();
  },

  /** Signs the user out, and starts the app again. `isThisWindow`: see `endSession`. */
  logout:
    (isThisWindow = true): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const {pushToken} = getState();
      dispatch(endSession(isThisWindow));
      dispatch(actionsInitApp.resetStore());
      // The push token belongs to the device, not to the user.
      dispatch(eventPushToken.setPushToken(pushToken));
      fireAndForget(dispatch(actionsInitApp.initState()));
    },

  /** Loads everything that the signed-in user's home needs. Never fails: errors may become `mainMenuError`. */
  initMainMenu: (): AppThunk<Promise<void>> => async dispatch => {
    // After a sign-out, the state belongs to the next user, and this load must not change it.
    const isCancelled = createCancelCheck();
    const showError = (error: unknown) => {
      const hasErrorView = isFeatureFlagEnabled('dpq.omx-app.mainmenu-api-error-ui.allowed-version');
      if (error && hasErrorView && !isCancelled()) dispatch(eventAppReady.setMainMenuError(error));
    };
    dispatch(eventAppReady.setMainMenuFetching(true));
    dispatch(eventAppReady.resetMainMenuError());

    const {loadMainMenu} = await loadWithRetries(() => import('./mainMenu'));
    if (isCancelled()) return;
    const isReady = await dispatch(loadMainMenu(showError, isCancelled));
    if (isCancelled()) return;
    if (isReady) dispatch(eventAppReady.setMainMenuReady(true));
    dispatch(eventAppReady.setMainMenuFetching(false));
  },
};
