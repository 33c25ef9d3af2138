import {useEffect, useEffectEvent} from 'react';

import {backgroundTimer} from '@/device/backgroundTimer';

const FIRST_PAUSE = 5000;
const LONGEST_PAUSE = 5 * 60 * 1000;
/** A crash after so long a time without one is a new trouble: its pauses begin anew. */
const QUIET = 2 * LONGEST_PAUSE;

let pause = 0;
let crashedAt = 0;

function nextPause(): number {
  pause = Date.now() - crashedAt > QUIET ? FIRST_PAUSE : Math.min(2 * pause, LONGEST_PAUSE);
  crashedAt = Date.now();
  return pause;
}

/** Nobody may be there to press a button, and without the app no order rings. Each time it waits longer. */
export function useRestart(restart?: () => void) {
  const isEnabled = restart !== undefined;
  const run = useEffectEvent(() => restart?.());
  useEffect(() => {
    if (!isEnabled) return undefined;
    const timer = backgroundTimer.setTimeout(() => run(), nextPause());
    return () => backgroundTimer.clearTimeout(timer);
  }, [isEnabled]);
}
