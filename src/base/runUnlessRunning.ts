import {backgroundTimer} from '@/device/backgroundTimer';

const running = new Map<unknown, symbol>();

export const isUnderWay = (key: unknown) => running.has(key);

/**
 * Runs the work, or does nothing and gives null while the one before it under the same key is still under way: a press
 * that comes twice saves once. Where an answer may never come, the patience (milliseconds) frees the key.
 */
export async function runUnlessRunning<Result>(
  key: unknown,
  work: () => Promise<Result>,
  patience?: number,
): Promise<Result | null> {
  if (running.has(key)) return null;
  const own = Symbol();
  running.set(key, own);
  const release = () => {
    if (running.get(key) === own) running.delete(key);
  };
  const timer = patience && backgroundTimer.setTimeout(release, patience);
  try {
    return await work();
  } finally {
    if (timer) backgroundTimer.clearTimeout(timer);
    release();
  }
}
