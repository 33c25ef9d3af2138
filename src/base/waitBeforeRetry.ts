import {onReconnect} from '@/base/useRetryOnReconnect';
import {appState} from '@/device/appState';
import {backgroundTimer} from '@/device/backgroundTimer';

/** The longest wait before a retry. It is shorter while the app is in front, since staff may be waiting. */
const MAX_SECONDS = {inFront: 15, inBackground: 60};

/**
 * Waits 5 seconds before the first retry, and twice as long before each further one: 5, 10, 15, 15 … while the app is
 * in front. Ends early when the network is back, or when the app comes to the front.
 */
export function waitBeforeRetry(earlierRetries: number): Promise<void> {
  return new Promise(resolve => {
    const finish = () => {
      stopListening();
      stopWatching();
      backgroundTimer.clearTimeout(timer);
      resolve();
    };
    const maxSeconds = appState.current() === 'active' ? MAX_SECONDS.inFront : MAX_SECONDS.inBackground;
    const timer = backgroundTimer.setTimeout(finish, Math.min(5 * 2 ** earlierRetries, maxSeconds) * 1000);
    const stopListening = onReconnect(finish);
    const stopWatching = appState.subscribe(state => {
      if (state === 'active') finish();
    });
  });
}
