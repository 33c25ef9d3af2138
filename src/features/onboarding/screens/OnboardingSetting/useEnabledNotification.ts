import {useCallback, useEffect, useState} from 'react';

import {appState} from '@/device/appState';
import {permissions} from '@/device/permissions';

/** Whether the user lets the app notify, also after a visit to the system's settings. The second value looks again. */
export function useEnabledNotification() {
  const [isEnabled, setIsEnabled] = useState(false);
  const check = useCallback(() => {
    permissions.check('notifications').then(
      status => setIsEnabled(status === 'granted'),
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
