import {onLineBack} from '@/base/useRetryOnReconnect';
import {appState} from '@/device/appState';
import {backgroundTimer} from '@/device/backgroundTimer';

/** Seconds. Shorter while the app is in front, since staff may be waiting for the result. */
const LONGEST_WAIT = {inFront: 15, inBackground: 60};

/**
 * Waits before the next attempt: 5 seconds after attempt 0, then 10, 20 and so on. Ends earlier when the network is back, or
 * when the app comes to the front.
 */
export function waitBeforeRetry(attempt: number): Promise<void> {
  return new Promise(resolve => {
    const finish = () => {
      stopListening();
      stopWatching();
      backgroundTimer.clearTimeout(timer);
      resolve();
    };
    const longest = appState.current() === 'active' ? LONGEST_WAIT.inFront : LONGEST_WAIT.inBackground;
    const timer = backgroundTimer.setTimeout(finish, Math.min(5 * 2 ** attempt, longest) * 1000);
    const stopListening = onLineBack(finish);
    const stopWatching = appState.subscribe(state => {
      if (state === 'active') finish();
    });
  });
}
