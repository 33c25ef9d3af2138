import {onLineBack} from '@/base/useRetryOnReconnect';
import {appState} from '@/device/appState';
import {backgroundTimer} from '@/device/backgroundTimer';

/** Seconds. Staff who look at the app wait for it. */
const LONGEST = {inFront: 15, behind: 60};

/**
 * Waits until another attempt is worth it: until the network is back, somebody opens the app, or a while that grows with
 * the attempts.
 */
export function waitBeforeRetry(attempt: number): Promise<void> {
  return new Promise(resolve => {
    const finish = () => {
      stopListening();
      stopWatching();
      backgroundTimer.clearTimeout(timer);
      resolve();
    };
    const longest = appState.current() === 'active' ? LONGEST.inFront : LONGEST.behind;
    const timer = backgroundTimer.setTimeout(finish, Math.min(5 * 2 ** attempt, longest) * 1000);
    const stopListening = onLineBack(finish);
    const stopWatching = appState.subscribe(state => {
      if (state === 'active') finish();
    });
  });
}
