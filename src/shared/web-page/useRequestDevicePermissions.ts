import {useEffect, useEffectEvent} from 'react';

import {AppPermission, requestAppPermission} from '@/ui/appPermission';

const known: unknown[] = Object.values(AppPermission);

/** Returns the permissions that the app knows. A deep link can contain anything. */
const readPermissions = (value: unknown) =>
  [value].flat().filter((name): name is AppPermission => known.includes(name));

/**
 * Requests permissions for a web page, once, when its screen opens. `requested`: one or several `AppPermission`; anything else
 * is ignored. `onRefused` is called if the user refuses, unless the screen has closed by then.
 */
export function useRequestDevicePermissions(requested: unknown, onRefused: (permissions: AppPermission[]) => void) {
  const request = useEffectEvent(async (isOpen: () => boolean) => {
    const permissions = readPermissions(requested);
    if (permissions.length === 0 || (await requestAppPermission(permissions))) return;
    if (isOpen()) onRefused(permissions);
  });
  useEffect(() => {
    let isOpen = true;
    void request(() => isOpen);
    return () => {
      isOpen = false;
    };
  }, []);
}
