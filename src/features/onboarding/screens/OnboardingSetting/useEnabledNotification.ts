import {useCallback, useEffect, useState} from 'react';

import {appState} from '@/device/appState';
import {facts} from '@/device/facts';
import {permissions} from '@/device/permissions';
import type {PermissionStatus} from '@/device/permissions/types';

/** Some browsers have no notifications to allow. An open page rings without them. */
const isEnough = (status: PermissionStatus) => status === 'granted' || (status === 'unavailable' && facts.os === 'web');

/** Whether the user lets the app notify, also after a visit to the system's settings. The second value looks again. */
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
