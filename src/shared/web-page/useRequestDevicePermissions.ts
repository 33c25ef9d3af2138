import {useEffect, useEffectEvent} from 'react';

import {AppPermission, requestAppPermission} from '@/ui/appPermission';

const known: unknown[] = Object.values(AppPermission);

/** Deep links can contain anything. */
const readPermissions = (value: unknown) =>
  [value].flat().filter((name): name is AppPermission => known.includes(name));

/**
 * Requests permissions for a web page when its screen opens. `requested`: one or several `AppPermission`. `onRefused`
 * isn't called after the screen has closed.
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
