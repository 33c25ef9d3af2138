import satisfies from 'semver/functions/satisfies';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {loadSurely} from '@/base/loadSurely';
import {waitBeforeRetry} from '@/base/waitBeforeRetry';
import {isFeatureFlagEnabled} from '@/config/flags';
import {actionsConfig} from '@/config/operations/config';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {errorReporting} from '@/device/errorReporting';
import {facts} from '@/device/facts';
import {keychain} from '@/device/keychain';
import {eventPushToken} from '@/features/orders/alerts/state/pushToken';
import {storedLanguageApplied} from '@/i18n/i18n';
import {loadTranslations} from '@/i18n/loadTranslations';
import {stopPeriodicRefresh} from '@/services/api/operations/apiToken';
import {hasServerEndedSession} from '@/services/api/sessionEnd';
import {tellSignOut} from '@/services/api/sharedSession';
import {eventApiToken, selectAccessToken} from '@/services/api/state/apiToken';
import {endBackgroundService} from '@/shared/alerts/backgroundNotices';
import {stopAllSound} from '@/shared/alerts/orderSounds';
import {actionsStorage} from '@/store/operations/storage';
import {eventAppReady} from '@/store/state/appReady';
import type {AppThunk} from '@/store/types';
import {whenState} from '@/store/whenState';
import {customToast} from '@/ui/customToast';
import {loadRemoteValues} from '../start/remoteValues';
import {restoreSession} from '../start/restoreSession';
import {sendSignOut} from '../start/signOuts';
import {initAppsFlyer} from '../start/startAttribution';
import {restoreStoredState} from '../start/storedStart';
import {forgetUser} from '../telemetry/startErrorReports';
import {actionsAppReady} from './appReady';

/** The latest start-up. A logout or a refused session begins a new one, which ends those before it. */
let latestStart = 0;

/** Loads the session, the settings and the configuration side by side, since none of them needs another. */
const loadSessionAndSettings =
  (isOver: () => boolean): AppThunk<Promise<void>> =>
  async dispatch => {
    await Promise.allSettled([
      dispatch(loadRemoteValues()).then(() => dispatch(actionsInitApp.disableSentry())),
      dispatch(restoreSession(isOver)),
      dispatch(actionsConfig.getConfig()),
      dispatch(actionsStorage.getStorageValues()),
      storedLanguageApplied,
    ]);
  };

/** Without a configuration, from the gateway or an earlier run, the app can't work: then it starts again, until it can. */
const start =
  (attempt: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const ownStart = ++latestStart;
    const isOver = () => ownStart !== latestStart;
    // A failure in either step, as of an outside service, must not keep the shop offline.
    await execPromise(dispatch(restoreStoredState()));
    if (isOver()) return;
    await execPromise(dispatch(loadSessionAndSettings(isOver)));
    if (isOver()) return;

    // The background service needs a session, which may come later: from a keychain that is still locked, or by a login.
    dispatch(actionsAppReady.setBackgroundNotification());
    if (!selectAccessToken(getState())) {
      void whenState(selectAccessToken).then(() => !isOver() && dispatch(actionsAppReady.setBackgroundNotification()));
    }

    const hasFailed = !getState().config.value;
    dispatch(eventAppReady.setStartFailed(hasFailed));
    if (hasFailed) {
      void waitBeforeRetry(attempt).then(() => (isOver() ? undefined : dispatch(start(attempt + 1))));
      return;
    }
    dispatch(actionsAppReady.setIsAppReady(true));
    fireAndForget(dispatch(actionsAppReady.setForceUpdate()));
    fireAndForget(loadTranslations());
    fireAndForget(dispatch(initAppsFlyer()));
  };

export const actionsInitApp = {
  resetStore: () => ({type: 'RESET'}),

  /** Rebuilds the state from the device and the servers. Runs with and without a screen, and after every session. */
  initState: (): AppThunk<Promise<void>> => dispatch => {
    // What an earlier session left sounding and lying over the screens: nobody could end it.
    if (latestStart > 0) {
      // An order may still wait for staff, who haven't signed out: that is heard to the end of its round.
      if (!hasServerEndedSession()) stopAllSound();
      customToast.hide();
    }
    return dispatch(start(0));
  },

  /** Ends error reporting for versions that the platform doesn't want to hear of any more. */
  disableSentry: (): AppThunk => () => {
    if (!satisfies(facts.appVersion, String(getRemoteConfigValue('sentryMinVersion')))) errorReporting.close();
  },

  /** `isPressed`: somebody has asked for it in this window, not in another one. */
  logout:
    (isPressed = true): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const {pushToken, apiToken} = getState();
      if (isPressed) tellSignOut(apiToken);
      // The request keeps its session, though that ends here at once.
      const {refreshToken} = apiToken;
      if (refreshToken) fireAndForget(dispatch(sendSignOut({...apiToken, refreshToken}, pushToken)));
      fireAndForget(keychain.remove('token'));
      stopPeriodicRefresh();
      void endBackgroundService();
      forgetUser();
      dispatch(eventApiToken.removeToken());
      dispatch(actionsInitApp.resetStore());
      dispatch(eventPushToken.setPushToken(pushToken));
      fireAndForget(dispatch(actionsInitApp.initState()));
    },

  /** Loads what the signed-in user's home needs. Never fails: `mainMenuError` tells what went wrong. */
  initMainMenu: (): AppThunk<Promise<void>> => async dispatch => {
    const ownStart = latestStart;
    // After a sign-out this load must not change the state any more: it belongs to the next user.
    const isOver = () => ownStart !== latestStart;
    const noteError = (error: unknown) => {
      const hasErrorView = isFeatureFlagEnabled('dpq.omx-app.mainmenu-api-error-ui.allowed-version');
      if (error && hasErrorView && !isOver()) dispatch(eventAppReady.setMainMenuError(error));
    };
    dispatch(eventAppReady.setMainMenuFetching(true));
    dispatch(eventAppReady.resetMainMenuError());

    const {loadUserAndShops} = await loadSurely(() => import('./mainMenu'));
    if (isOver()) return;
    const isReady = await dispatch(loadUserAndShops(noteError, isOver));
    if (isOver()) return;
    if (isReady) dispatch(eventAppReady.setMainMenuReady(true));
    dispatch(eventAppReady.setMainMenuFetching(false));
  },
};
