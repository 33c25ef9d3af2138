import {useState} from 'react';

import {useInterval} from '@/base/useInterval';

import {useOnAppForeground} from './useOnAppForeground';

/** Counts `seconds` down to 0. Starts at once, or with `startsLater` only when `restart` is called. */
export function useCountdown(seconds: number, {startsLater = false} = {}) {
  const [{secondsLeft, countedAt}, setCounted] = useState(() => ({
    secondsLeft: startsLater ? 0 : seconds,
    countedAt: Date.now(),
  }));
  const set = (secondsLeft: number) => setCounted({secondsLeft, countedAt: Date.now()});
  const count = () => {
    // Read the clock instead of counting calls, since timers stop while the app is in the background. If the clock was
    // set back, count one second.
    const passed = Math.max(1, Math.round((Date.now() - countedAt) / 1000));
    set(Math.max(0, secondsLeft - passed));
  };
  useInterval(count, secondsLeft > 0 ? 1000 : null);
  useOnAppForeground(count);
  return {secondsLeft, restart: () => set(seconds), stop: () => set(0)};
}
