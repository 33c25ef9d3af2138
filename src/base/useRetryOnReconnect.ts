import {useEffect, useEffectEvent} from 'react';

import {reachability} from '@/device/reachability';

const listeners = new Set<() => void>();

/**
 * A request that was sent during an outage may time out only after the reconnect. So it is retried at the next of these
 * times after the reconnect. The last one is the timeout of requests: no request from the outage fails later.
 */
const LATE_RETRIES_MS = [5000, 25_000];

/** When the order channel has last connected. */
let reconnectedAt = Number.NEGATIVE_INFINITY;

/** Call it when the order channel has connected: the device itself may not notice that its Wi-Fi had no internet. */
export function reportReconnect() {
  reconnectedAt = performance.now();
  for (const listener of listeners) listener();
}

/** Calls the listener when the network or the order channel is connected again. Returns a function that ends this. */
export function onReconnect(listener: () => void) {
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
 * Retries when the network is back, while `hasFailed`. If the request has failed shortly after a reconnect, also
 * retries at the next of `LATE_RETRIES_MS`.
 */
export function useRetryOnReconnect(retry: () => void, hasFailed = true) {
  const tryAgain = useEffectEvent(retry);
  useEffect(() => {
    if (!hasFailed) return undefined;
    const stopListening = onReconnect(() => tryAgain());
    const sinceReconnect = performance.now() - reconnectedAt;
    const nextRetry = LATE_RETRIES_MS.find(time => time > sinceReconnect);
    const timer = nextRetry && setTimeout(() => tryAgain(), nextRetry - sinceReconnect);
    return () => {
      stopListening();
      clearTimeout(timer);
    };
  }, [hasFailed]);
}
