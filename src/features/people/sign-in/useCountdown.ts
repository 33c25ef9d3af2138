import {useState} from 'react';

import {useInterval} from '@/base/useInterval';

/** Counts the seconds down to 0, from the first drawing and from each restart. */
export function useCountdown(seconds: number) {
  const [left, setLeft] = useState(seconds);
  useInterval(() => setLeft(left - 1), left > 0 ? 1000 : null);
  return {left, restart: () => setLeft(seconds)};
}
