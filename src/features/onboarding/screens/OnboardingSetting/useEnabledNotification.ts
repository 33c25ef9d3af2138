import {useCallback, useEffect, useState} from 'react';

import {appState} from '@/device/appState';
import {facts} from '@/device/facts';
import {permissions} from '@/device/permissions';
import type {PermissionStatus} from '@/device/permissions/types';

/** Some browsers have no notifications to allow, and after a refusal they never ask again: an open page rings without. */
const isEnough = (status: PermissionStatus) =>
  status === 'granted' || (facts.os === 'web' && (status === 'unavailable' || status === 'blocked'));

/** Whether new orders can tell of themselves, also after a visit to the system's settings. The second value looks again. */
export function useEnabledNotification() {
  const [isEnabled, setIsEnabled] = useState(false);
  const check = useCallback(() => {
    permissions.check('notifications').then(
      status => setIsEnabled(isEnough(status)),
      () => {},
    );
  }, []);
  useEffect(() => {
    check();
    return appState.subscribe(state => {
      if (state === 'active') check();
    });
  }, [check]);
  return [isEnabled, check] as const;
}
