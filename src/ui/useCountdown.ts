import {useState} from 'react';

import {useInterval} from '@/base/useInterval';

import {useOnAppForeground} from './useOnAppForeground';

/** Counts the seconds down to 0, from each restart on, and unless told otherwise from the first drawing. */
export function useCountdown(seconds: number, {isWaiting = false} = {}) {
  const [{left, countedAt}, setCounted] = useState(() => ({left: isWaiting ? 0 : seconds, countedAt: Date.now()}));
  const set = (left: number) => setCounted({left, countedAt: Date.now()});
  const count = () => {
    // Phones stop the timers of an app that is away. A clock that was put back meanwhile adds nothing.
    const passed = Math.max(1, Math.round((Date.now() - countedAt) / 1000));
    set(Math.max(0, left - passed));
  };
  useInterval(count, left > 0 ? 1000 : null);
  useOnAppForeground(count);
  return {left, restart: () => set(seconds), stop: () => set(0)};
}
