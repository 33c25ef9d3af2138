import {useEffect, useEffectEvent} from 'react';

import {reachability} from '@/device/reachability';

const listeners = new Set<() => void>();

/** Milliseconds after the line is back. No request that was under way then fails later than the last. */
const SECOND_TRIES = [5000, 25_000];

let backAt = Number.NEGATIVE_INFINITY;

/** The order channel says so: a network without the internet behind it looks well to the device. */
export function tellLineBack() {
  backAt = performance.now();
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

/**
 * For what stands in the place of something that didn't load, or while `hasFailed`: asks again as soon as it can come.
 * What was under way when the line came back fails only then: it is asked for twice more.
 */
export function useRetryOnReconnect(retry: () => void, hasFailed = true) {
  const tryAgain = useEffectEvent(retry);
  useEffect(() => {
    if (!hasFailed) return undefined;
    const stopListening = onLineBack(() => tryAgain());
    const age = performance.now() - backAt;
    const next = SECOND_TRIES.find(time => time > age);
    const timer = next && setTimeout(() => tryAgain(), next - age);
    return () => {
      stopListening();
      clearTimeout(timer);
    };
  }, [hasFailed]);
}
