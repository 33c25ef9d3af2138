import {useEffect, useEffectEvent} from 'react';

import {AppPermission, requestAppPermission} from '@/ui/appPermission';

const known: unknown[] = Object.values(AppPermission);

/** A link can name anything. */
const accessNames = (asked: unknown) => [asked].flat().filter((name): name is AppPermission => known.includes(name));

/**
 * Asks for what the calling screen's page needs of the device, once, when the screen opens. `onRefused` hears what was
 * asked for, unless the screen has gone by then.
 */
export function useRequestDevicePermissions(asked: unknown, onRefused: (asked: AppPermission[]) => void) {
  const ask = useEffectEvent(async (isOpen: () => boolean) => {
    const names = accessNames(asked);
    if (names.length > 0 && !(await requestAppPermission(names)) && isOpen()) onRefused(names);
  });
  useEffect(() => {
    let isOpen = true;
    void ask(() => isOpen);
    return () => {
      isOpen = false;
    };
  }, []);
}
