import {backgroundTimer} from '@/device/backgroundTimer';

const running = new Map<unknown, symbol>();

export const isWorkRunning = (key: unknown) => running.has(key);

/**
 * Runs the work, or returns null if earlier work with the same key is still running. So a double press saves once.
 * - `key`: stands for the work. Any value will do, such as a text that several places share, or a function.
 * - `timeout`: milliseconds after which the key is free again, for work that may never end.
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
