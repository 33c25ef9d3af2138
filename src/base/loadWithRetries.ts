import {wait} from './wait';

/**
 * Loads code of the app, and retries every second until it succeeds, since a browser may be offline. For code that the
 * app can't do without: orders could be missed.
 */
export async function loadWithRetries<Code>(load: () => Promise<Code>): Promise<Code> {
  for (;;) {
    try {
      return await load();
    } catch {
      await wait(1000);
    }
  }
}
