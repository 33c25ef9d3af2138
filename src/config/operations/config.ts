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

  /** Fetches the gateway's configuration of the app, and keeps a copy for the next start. */
  getConfig:
    (showError?: boolean): AppThunk<Promise<unknown>> =>
    async (dispatch, _, {api}) => {
      dispatch(eventConfig.isFetching(true));
      const {endpoint} = api;
      try {
        const configuration = await api.config(showError);
        // The developer tools have switched to another gateway meanwhile.
        if (api.endpoint !== endpoint) return undefined;
        // The sign-in page of a public network must not take the place of the copy either: without one no start succeeds.
        if (!isRecord(configuration)) return undefined;
        dispatch(eventConfig.setConfig(configuration));
        fireAndForget(storage.setItem('config', JSON.stringify(configuration)));
        return configuration;
      } finally {
        dispatch(eventConfig.isFetching(false));
      }
    },
};
