import {execPromise} from '@/base/execPromise';
import {customTrackEvent} from '@/base/tracking';
import {userLog} from '@/base/userLog';
import {remoteConfigService} from '@/device/remoteConfig';
import type {AppDispatch, AppThunk} from '@/store/types';

import type {RemoteKey} from '../remoteKeys/all';
import {eventRemoteConfig} from '../state/remoteConfig';

const takeValues = (dispatch: AppDispatch) => dispatch(eventRemoteConfig.setRemoteConfig(remoteConfigService.getAll()));

async function load(dispatch: AppDispatch) {
  await remoteConfigService.fetchAndActivate();
  takeValues(dispatch);
}

function reportFailure(error: unknown, event: string, tag: string) {
  customTrackEvent({ec: event, ea: 'fetchRemoteConfig', c: {error: String(error)}});
  userLog.record(tag, String(error));
}

export const actionsRemoteConfig = {
  /**
   * Ends with the first attempt, and gives whether the platform has answered. After a failure it tries once more behind
   * the caller's back. Until there is an answer the values of the last run hold.
   */
  fetchRemoteConfig: (): AppThunk<Promise<boolean>> => async dispatch => {
    await execPromise(remoteConfigService.restore());
    takeValues(dispatch);
    try {
      await load(dispatch);
      return true;
    } catch (error) {
      reportFailure(error, 'fetchRemoteConfigError2', 'FETCH REMOTE CONFIG ERROR');
      load(dispatch).catch(retryError =>
        reportFailure(retryError, 'fetchRemoteConfigError', 'FETCH REMOTE CONFIG ERROR RETRY'),
      );
      return false;
    }
  },

  /** For the developer tools: starts a fetch that passes over what is still fresh. */
  forceRemoteConfig: (): AppThunk => dispatch => {
    remoteConfigService
      .fetchNow()
      .then(() => remoteConfigService.activate())
      .then(() => dispatch(eventRemoteConfig.setRemoteConfig(remoteConfigService.getAll())))
      .catch(error => userLog.record('FORCE REMOTE CONFIG ERROR', String(error)));
  },

  /** Takes over what the platform has just changed. */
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
