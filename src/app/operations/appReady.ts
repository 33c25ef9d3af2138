import lt from 'semver/functions/lt';
import satisfies from 'semver/functions/satisfies';
import valid from 'semver/functions/valid';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {analytics} from '@/device/analytics';
import {facts} from '@/device/facts';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {displayOngoingNotification, endBackgroundService} from '@/shared/alerts/backgroundNotices';
import {hasNewRelease} from '@/shared/appStore/newRelease';
import {actionsPopup} from '@/store/operations/popup';
import {eventAppReady} from '@/store/state/appReady';
import {PopupName} from '@/store/state/popup';
import type {AppThunk, RootState} from '@/store/types';

/** Returns the range of allowed app versions, and the newest version. Browsers get the versions for Android. */
function selectVersions({config}: RootState) {
  const {versionAllowedIos, versionAllowedAndroid, versionCurrentIos, versionCurrentAndroid} =
    config.value?.omxConfig ?? {};
  return facts.os === 'ios'
    ? {allowed: versionAllowedIos, newest: versionCurrentIos}
    : {allowed: versionAllowedAndroid, newest: versionCurrentAndroid};
}

export const actionsAppReady = {
  setIsAppReady:
    (isAppReady: boolean): AppThunk<boolean> =>
    dispatch => {
      dispatch(eventAppReady.setIsAppReady(isAppReady));
      return isAppReady;
    },

  /** Checks the app's version. Blocks the app if the platform doesn't allow it any more, or offers a newer one. */
  setForceUpdate: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const {allowed, newest} = selectVersions(getState());
    const {appVersion} = facts;
    const isAllowed = allowed !== undefined && satisfies(appVersion, allowed);
    const isBehind = Boolean(newest && valid(newest) && lt(appVersion, newest));
    if (isAllowed && !isBehind) return;
    // In browsers, `allowed` and `newest` are the versions for Android. The website may not have the new release yet.
    if (facts.os === 'web' && !(await hasNewRelease())) return;

    if (!isAllowed) {
      customTrackEvent({
        ec: 'forceUpdateAction',
        ea: EVENT_ACTION.impress,
        c: {appVersion, allowedVersion: allowed},
      });
    }
    dispatch(actionsPopup.show(PopupName.newVersionUpdate));
    dispatch(isAllowed ? eventAppReady.setUpdateAppToast(true) : eventAppReady.setForceUpdate(true));
  },

  setUpdateAppToast:
    (isShown: boolean): AppThunk =>
    dispatch => {
      dispatch(eventAppReady.setUpdateAppToast(isShown));
    },

  /** Starts or ends Android's foreground service, which receives orders while the app is in the background. */
  setBackgroundNotification: (): AppThunk => (_dispatch, getState) => {
    if (facts.os !== 'android') return;
    const {remoteConfig, storage} = getState();
    if (!remoteConfig.enableMQTTBackgroundV2) {
      void endBackgroundService();
      analytics.logEvent('disableMQTTBackground');
    }
    const isWanted = selectAccessToken(getState()) && storage.backgroundNotification;
    if (!isWanted) return;
    analytics.logEvent('enableMQTTBackground');
    // Does nothing while `enableMQTTBackgroundV2` is off. The event above is logged even then.
    void displayOngoingNotification();
  },
};
