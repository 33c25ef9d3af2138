import {useEffect, useState} from 'react';

import {appState} from '@/device/appState';
import {dateLib} from './dates';

const startOfToday = () => dateLib().startOf('day').valueOf();

const MINUTE = 60_000;

/**
 * Returns the time at which today began, and draws the component again on the next day. It looks every minute, since a single
 * timer until midnight isn't reliable: phones pause timers in the background, and somebody may correct the clock.
 */
export function useToday(): number {
  const [today, setToday] = useState(startOfToday);
  useEffect(() => {
    const update = () => setToday(startOfToday());
    const timer = setInterval(update, MINUTE);
    const stopWatching = appState.subscribe(update);
    return () => {
      clearInterval(timer);
      stopWatching();
    };
  }, []);
  return today;
}
