/*
 * Ties a subscription to remote settings to the life of a component: changed keys go to the store,
 * and errors to the log and tracking.
 */
import {useEffect} from 'react';

import {isE2E} from '@/base/build';
import {customTrackEvent} from '@/base/tracking';
import {userLog} from '@/base/userLog';
import {remoteConfigService} from '@/device/remoteConfig';
import {useAppDispatch} from '@/store/hooks';

import {actionsRemoteConfig} from './operations/remoteConfig';
import {isValidRemoteConfigKey} from './remoteKeys/all';

/** Updates remote settings in the store when the platform changes them. Renders nothing. */
export function RemoteConfigListener() {
  const dispatch = useAppDispatch();

  useEffect(() => {
    if (isE2E()) return;
    // The returned function is the effect's cleanup, so the subscription ends on unmount.
    return remoteConfigService.subscribe(
      changed => {
        // Keys the app doesn't know are dropped. If none remain, nothing is dispatched.
        const keys = changed.filter(isValidRemoteConfigKey);
        if (keys.length > 0) dispatch(actionsRemoteConfig.updateConfigByKeys(keys));
      },
      error => {
        userLog.record('REMOTE CONFIG LISTENER', String(error));
        customTrackEvent({ec: 'remoteConfigListenerError', ea: 'remoteConfigListener', c: {error: String(error)}});
      },
    );
  }, [dispatch]);

  return null;
}
