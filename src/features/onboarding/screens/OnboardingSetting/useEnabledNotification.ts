import {useCallback, useEffect, useState} from 'react';

import {appState} from '@/device/appState';
import {facts} from '@/device/facts';
import {permissions} from '@/device/permissions';
import type {PermissionStatus} from '@/device/permissions/types';

/**
 * True if the user can continue. In browsers, also if there are no notifications, or if the user has refused them,
 * since the browser never asks again. An open page also rings without notifications.
 */
const isEnough = (status: PermissionStatus) =>
  status === 'granted' || (facts.os === 'web' && (status === 'unavailable' || status === 'blocked'));

/**
 * Returns whether the user can continue, and a function to check again. Also checks when the app comes back to the
 * front, for example from the system's settings.
 */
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
