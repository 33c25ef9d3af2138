import {useEffect, useState} from 'react';

import {appState} from '@/device/appState';
import {dateLib} from './dates';

const startOfToday = () => dateLib().startOf('day').valueOf();

/** When today has begun. Pages lie open for days, and phones stop their timers meanwhile. */
export function useToday(): number {
  const [today, setToday] = useState(startOfToday);
  useEffect(() => {
    const look = () => setToday(startOfToday());
    const midnight = setTimeout(look, dateLib(today).add(1, 'day').valueOf() - Date.now());
    const stopWatching = appState.subscribe(look);
    return () => {
      clearTimeout(midnight);
      stopWatching();
    };
  }, [today]);
  return today;
}
