import {useEffect, useEffectEvent} from 'react';

import {reachability} from '@/device/reachability';

const listeners = new Set<() => void>();

/** The order channel says so: a network without the internet behind it looks well to the device. */
export function tellLineBack() {
  for (const listener of listeners) listener();
}

/** Returns what ends it. */
export function onLineBack(listener: () => void) {
  let wasThere = true;
  const stopWatching = reachability.watch(({isConnected, isInternetReachable}) => {
    const isThere = isConnected !== false && isInternetReachable !== false;
    if (isThere && !wasThere) listener();
    wasThere = isThere;
  });
  listeners.add(listener);
  return () => {
    stopWatching();
    listeners.delete(listener);
  };
}

/** For what stands in the place of something that didn't load, or while `hasFailed`: asks again as soon as it can come. */
export function useLineBack(retry: () => void, hasFailed = true) {
  const tryAgain = useEffectEvent(retry);
  useEffect(() => (hasFailed ? onLineBack(() => tryAgain()) : undefined), [hasFailed]);
}
