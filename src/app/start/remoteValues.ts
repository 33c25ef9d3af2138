import {fireAndForget} from '@/base/fireAndForget';
import {storeAppReady} from '@/base/readiness';
import {waitBeforeRetry} from '@/base/waitBeforeRetry';
import {actionsRemoteConfig} from '@/config/operations/remoteConfig';
import type {AppThunk} from '@/store/types';
import {actionsAppReady} from '../operations/appReady';
import {waitAtMostSeconds} from './waitAtMostSeconds';

/** Half an hour of retries in the foreground. They end, since some networks block the remote settings for ever. */
const MAX_RETRIES = 120;

/** Number of the latest call of `loadRemoteValues`. It ends the retries of the earlier ones. */
let latestRound = 0;

/**
 * Loads the remote settings. After 10 seconds the start-up goes on with those of the last run, since a terminal
 * often starts before its router. Settings that load later decide again whether the background service runs.
 */
export const loadRemoteValues = (): AppThunk<Promise<void>> => async dispatch => {
  const ownRound = ++latestRound;
  let isStartWaiting = true;
  const fetchSettings = () => dispatch(actionsRemoteConfig.fetchRemoteConfig());
  const firstFetch = fetchSettings();

  const retryUntilLoaded = async () => {
    let areLoaded = await firstFetch;
    for (let attempt = 0; !areLoaded && attempt < MAX_RETRIES; attempt++) {
      await waitBeforeRetry(attempt);
      if (ownRound !== latestRound) return;
      areLoaded = await fetchSettings();
    }
    // If the settings come in time, the start-up itself starts the background service.
    if (!areLoaded || isStartWaiting) return;
    await storeAppReady;
    if (ownRound === latestRound) dispatch(actionsAppReady.setBackgroundNotification());
  };
  fireAndForget(retryUntilLoaded());
  await waitAtMostSeconds(10, firstFetch);
  isStartWaiting = false;
};
