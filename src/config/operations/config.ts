import {fireAndForget} from '@/base/fireAndForget';
import {isRecord} from '@/base/shape';
import {storage} from '@/device/storage';
import type {AppThunk} from '@/store/types';

import {eventConfig} from '../state/config';

export const actionsConfig = {
  setConfig:
    <Configuration>(configuration: Configuration): AppThunk<Configuration> =>
    dispatch => {
      dispatch(eventConfig.setConfig(configuration));
      return configuration;
    },

  /** Loads the gateway's configuration, and stores a copy for the next start. */
  getConfig:
    (showError?: boolean): AppThunk<Promise<unknown>> =>
    async (dispatch, _, {api}) => {
      dispatch(eventConfig.isFetching(true));
      const {endpoint} = api;
      try {
        const configuration = await api.config(showError);
        // A tester has switched to another gateway since the request.
        if (api.endpoint !== endpoint) return undefined;
        // A public Wi-Fi may respond with its sign-in page. With that as the stored copy, the app wouldn't start.
        if (!isRecord(configuration)) return undefined;
        dispatch(eventConfig.setConfig(configuration));
        fireAndForget(storage.setItem('config', JSON.stringify(configuration)));
        return configuration;
      } finally {
        dispatch(eventConfig.isFetching(false));
      }
    },
};
