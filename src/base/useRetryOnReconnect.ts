import {useEffect, useEffectEvent} from 'react';

import {reachability} from '@/device/reachability';

const listeners = new Set<() => void>();

/**
 * Milliseconds after a reconnect. A request that was sent during the outage may fail only then: at the latest after the 25
 * seconds of its timeout.
 */
const LATE_RETRIES = [5000, 25_000];

let reconnectedAt = Number.NEGATIVE_INFINITY;

/** Called when the order channel has connected. The device itself doesn't notice if its Wi-Fi has no internet for a while. */
export function tellLineBack() {
  reconnectedAt = performance.now();
  for (const listener of listeners) listener();
}

/** Calls the listener whenever the network is back, or the order channel has connected. Returns a function that ends this. */
export function onLineBack(listener: () => void) {
  let wasConnected = true;
  const stopWatching = reachability.watch(({isConnected, isInternetReachable}) => {
    const isConnectedNow = isConnected !== false && isInternetReachable !== false;
    if (isConnectedNow && !wasConnected) listener();
    wasConnected = isConnectedNow;
  });
  listeners.add(listener);
  return () => {
    stopWatching();
    listeners.delete(listener);
  };
}

/**
 * Retries a failed request when the network is back. For a request that fails shortly after a reconnect, it also retries 5
 * or 25 seconds after the reconnect, whichever comes next. Does nothing while `hasFailed` is false.
 */
export function useRetryOnReconnect(retry: () => void, hasFailed = true) {
  const tryAgain = useEffectEvent(retry);
  useEffect(() => {
    if (!hasFailed) return undefined;
    const stopListening = onLineBack(() => tryAgain());
    const sinceReconnect = performance.now() - reconnectedAt;
    const nextRetry = LATE_RETRIES.find(time => time > sinceReconnect);
    const timer = nextRetry && setTimeout(() => tryAgain(), nextRetry - sinceReconnect);
    return () => {
      stopListening();
      clearTimeout(timer);
    };
  }, [hasFailed]);
}
