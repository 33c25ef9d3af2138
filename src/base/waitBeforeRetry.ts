import {onReconnect} from '@/base/useRetryOnReconnect';
import {appState} from '@/device/appState';
import {backgroundTimer} from '@/device/backgroundTimer';

/** Longest wait in seconds. While the app is in front, staff may be waiting, too. */
const LONGEST_WAIT = {inFront: 15, inBackground: 60};

/**
 * Waits 5 seconds before a retry, and twice as long after each further attempt. Ends early when the network is back, or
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
    const stopListening = onReconnect(finish);
    const stopWatching = appState.subscribe(state => {
      if (state === 'active') finish();
    });
  });
}
