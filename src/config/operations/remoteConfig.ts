import {execPromise} from '@/base/execPromise';
import {customTrackEvent} from '@/base/tracking';
import {userLog} from '@/base/userLog';
import {remoteConfigService} from '@/device/remoteConfig';
import type {AppDispatch, AppThunk} from '@/store/types';

import type {RemoteKey} from '../remoteKeys/all';
import {eventRemoteConfig} from '../state/remoteConfig';

const storeValues = (dispatch: AppDispatch) =>
  dispatch(eventRemoteConfig.setRemoteConfig(remoteConfigService.getAll()));

async function load(dispatch: AppDispatch) {
  await remoteConfigService.fetchAndActivate();
  storeValues(dispatch);
}

function reportFailure(error: unknown, event: string, tag: string) {
  customTrackEvent({ec: event, ea: 'fetchRemoteConfig', c: {error: String(error)}});
  userLog.record(tag, String(error));
}

export const actionsRemoteConfig = {
  /**
   * Returns true if the settings could be loaded. After a failure, a second attempt follows in the background. Until
   * one succeeds, the values of the app's last run count.
   */
  fetchRemoteConfig: (): AppThunk<Promise<boolean>> => async dispatch => {
    await execPromise(remoteConfigService.restore());
    storeValues(dispatch);
    try {
      await load(dispatch);
      return true;
    } catch (error) {
      // Not mixed up: the event of the first attempt has the 2, that of the second has none.
      reportFailure(error, 'fetchRemoteConfigError2', 'FETCH REMOTE CONFIG ERROR');
      load(dispatch).catch(retryError =>
        reportFailure(retryError, 'fetchRemoteConfigError', 'FETCH REMOTE CONFIG ERROR RETRY'),
      );
      return false;
    }
  },

  /** For the developer tools: loads the settings even if the cached ones are still fresh. */
  forceRemoteConfig: (): AppThunk => dispatch => {
    remoteConfigService
      .fetchNow()
      .then(() => remoteConfigService.activate())
      .then(() => storeValues(dispatch))
      .catch(error => userLog.record('FORCE REMOTE CONFIG ERROR', String(error)));
  },

  /** Puts the settings that the platform has just changed into the store. */
  updateConfigByKeys:
    (keys: RemoteKey[]): AppThunk<Promise<void>> =>
    async dispatch => {
      try {
        if (!(await remoteConfigService.activate())) return;
        const values = remoteConfigService.getAll();
        for (const key of keys) {
          dispatch(eventRemoteConfig.updateRemoteConfig({key, remoteConfigValue: values[key]}));
        }
      } catch (error) {
        userLog.record('UPDATE REMOTE CONFIG ERROR', String(error));
      }
    },
};
