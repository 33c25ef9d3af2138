import {fireAndForget} from '@/base/fireAndForget';
import {storeAppReady} from '@/base/readiness';
import {waitBeforeRetry} from '@/base/waitBeforeRetry';
import {actionsRemoteConfig} from '@/config/operations/remoteConfig';
import type {AppThunk} from '@/store/types';
import {actionsAppReady} from '../operations/appReady';
import {waitAtMost} from './waitAtMost';

/** Half an hour's worth in front. Some networks never let the platform's settings through. */
const ATTEMPTS = 120;

/** The latest round of attempts: each start-up begins one. */
let latestRound = 0;

/**
 * A terminal often starts before its router does. The start goes on with the settings of the last run then, and what
 * they decided about the background service is decided anew once there are others.
 */
export const loadRemoteValues = (): AppThunk<Promise<void>> => async dispatch => {
  const ownRound = ++latestRound;
  let hasStartGoneOn = false;
  const fetch = () => dispatch(actionsRemoteConfig.fetchRemoteConfig());
  const first = fetch();

  const keepTrying = async () => {
    let hasAnswer = await first;
    for (let attempt = 0; !hasAnswer && attempt < ATTEMPTS; attempt++) {
      await waitBeforeRetry(attempt);
      if (ownRound !== latestRound) return;
      hasAnswer = await fetch();
    }
    await storeAppReady;
    if (hasAnswer && hasStartGoneOn && ownRound === latestRound) dispatch(actionsAppReady.setBackgroundNotification());
  };
  fireAndForget(keepTrying());
  await waitAtMost(10, first);
  hasStartGoneOn = true;
};
