import {useEffect, useState} from 'react';

import {appState} from '@/device/appState';
import {dateLib} from './dates';

const startOfToday = () => dateLib().startOf('day').valueOf();

const EVERY_MINUTE = 60_000;

/**
 * When today has begun. Pages lie open for weeks: phones stop their timers meanwhile, and clocks are put right, so that a
 * timer until midnight may end before it.
 */
export function useToday(): number {
  const [today, setToday] = useState(startOfToday);
  useEffect(() => {
    const look = () => setToday(startOfToday());
    const timer = setInterval(look, EVERY_MINUTE);
    const stopWatching = appState.subscribe(look);
    return () => {
      clearInterval(timer);
      stopWatching();
    };
  }, []);
  return today;
}
