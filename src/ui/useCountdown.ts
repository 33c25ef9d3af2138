import {useState} from 'react';

import {useInterval} from '@/base/useInterval';

/** Counts the seconds down to 0, from each restart on, and unless told otherwise from the first drawing. */
export function useCountdown(seconds: number, {isWaiting = false} = {}) {
  const [left, setLeft] = useState(isWaiting ? 0 : seconds);
  useInterval(() => setLeft(left - 1), left > 0 ? 1000 : null);
  return {left, restart: () => setLeft(seconds), stop: () => setLeft(0)};
}
