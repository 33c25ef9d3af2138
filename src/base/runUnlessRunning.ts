import {backgroundTimer} from '@/device/backgroundTimer';

/** The current run of each key. */
const running = new Map<unknown, symbol>();

export const isUnderWay = (key: unknown) => running.has(key);

/**
 * Runs the work, unless earlier work with the same key is still running: then it does nothing and returns null. So a button
 * that is pressed twice saves once. `timeout`: milliseconds after which the key is free again, for work that may never end.
 */
export async function runUnlessRunning<Result>(
  key: unknown,
  work: () => Promise<Result>,
  timeout?: number,
): Promise<Result | null> {
  if (running.has(key)) return null;
  const run = Symbol();
  running.set(key, run);
  const release = () => {
    if (running.get(key) === run) running.delete(key);
  };
  const timer = timeout && backgroundTimer.setTimeout(release, timeout);
  try {
    return await work();
  } finally {
    if (timer) backgroundTimer.clearTimeout(timer);
    release();
  }
}
