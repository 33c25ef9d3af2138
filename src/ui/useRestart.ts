import {useEffect, useEffectEvent} from 'react';

import {backgroundTimer} from '@/device/backgroundTimer';

const FIRST_PAUSE = 5000;
const LONGEST_PAUSE = 5 * 60 * 1000;
/** After so long without a crash, the pauses start anew. */
const QUIET = 2 * LONGEST_PAUSE;

let pause = 0;
let crashedAt = 0;

function nextPause(): number {
  pause = Date.now() - crashedAt > QUIET ? FIRST_PAUSE : Math.min(2 * pause, LONGEST_PAUSE);
  crashedAt = Date.now();
  return pause;
}

/**
 * Restarts the crashed app, since staff may not be there, and no order rings meanwhile. The pause doubles with each
 * crash, from 5 seconds to 5 minutes.
 */
export function useRestart(restart?: () => void) {
  const isEnabled = restart !== undefined;
  const run = useEffectEvent(() => restart?.());
  useEffect(() => {
    if (!isEnabled) return undefined;
    const timer = backgroundTimer.setTimeout(() => run(), nextPause());
    return () => backgroundTimer.clearTimeout(timer);
  }, [isEnabled]);
}
