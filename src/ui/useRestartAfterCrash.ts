import {useEffect, useEffectEvent} from 'react';

import {backgroundTimer} from '@/device/backgroundTimer';

const MIN_PAUSE_MS = 5000;
const MAX_PAUSE_MS = 5 * 60 * 1000;
/** If the app runs this long without a crash, the next pause is the shortest one again. */
const STABLE_MS = 2 * MAX_PAUSE_MS;

let pause = 0;
let crashedAt = 0;

function nextPause(): number {
  pause = Date.now() - crashedAt > STABLE_MS ? MIN_PAUSE_MS : Math.min(2 * pause, MAX_PAUSE_MS);
  crashedAt = Date.now();
  return pause;
}

/**
 * For the page that shows after a crash. Calls `restart`, if given: staff may not be there to do it, and no order rings
 * meanwhile. Waits 5 seconds after the first crash, and twice as long after each further one, up to 5 minutes.
 */
export function useRestartAfterCrash(restart?: () => void) {
  const isEnabled = restart !== undefined;
  const run = useEffectEvent(() => restart?.());
  useEffect(() => {
    if (!isEnabled) return undefined;
    const timer = backgroundTimer.setTimeout(() => run(), nextPause());
    return () => backgroundTimer.clearTimeout(timer);
  }, [isEnabled]);
}
