import {backgroundTimer} from '@/device/backgroundTimer';

/** Returns the promise's result, or fails with `message` if it takes longer. */
export function withinTime<Result>(promise: Promise<Result>, milliseconds: number, message: string): Promise<Result> {
  return new Promise((resolve, reject) => {
    const timer = backgroundTimer.setTimeout(() => reject(new Error(message)), milliseconds);
    promise.then(resolve, reject).finally(() => backgroundTimer.clearTimeout(timer));
  });
}
