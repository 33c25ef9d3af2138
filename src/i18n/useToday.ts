import {useEffect, useState} from 'react';

import {appState} from '@/device/appState';
import {dateLib} from './dates';

const startOfToday = () => dateLib().startOf('day').valueOf();

const MINUTE = 60_000;

/**
 * Returns the time at which today began, also on pages that stay open for weeks. Checks every minute, since a timer
 * until midnight is wrong after the phone has slept or its clock was corrected.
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
