import {useState} from 'react';

import {useInterval} from '@/base/useInterval';

import {useOnAppForeground} from './useOnAppForeground';

/** Counts `seconds` down to 0. Starts at once, or with `isWaiting` only when `restart` is called. */
export function useCountdown(seconds: number, {isWaiting = false} = {}) {
  const [{left, countedAt}, setCounted] = useState(() => ({left: isWaiting ? 0 : seconds, countedAt: Date.now()}));
  const set = (left: number) => setCounted({left, countedAt: Date.now()});
  const count = () => {
    // Timers stop while the app is in the background, so the clock counts. It may have been set back: then one second
    // passes.
    const passed = Math.max(1, Math.round((Date.now() - countedAt) / 1000));
    set(Math.max(0, left - passed));
  };
  useInterval(count, left > 0 ? 1000 : null);
  useOnAppForeground(count);
  return {left, restart: () => set(seconds), stop: () => set(0)};
}
