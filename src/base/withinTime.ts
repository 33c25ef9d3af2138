import {backgroundTimer} from '@/device/backgroundTimer';

/** Returns the result of the promise, or fails with `message` if there is none within this time. */
export function withinTime<Result>(promise: Promise<Result>, milliseconds: number, message: string): Promise<Result> {
  return new Promise((resolve, reject) => {
    const timer = backgroundTimer.setTimeout(() => reject(new Error(message)), milliseconds);
    promise.then(resolve, reject).finally(() => backgroundTimer.clearTimeout(timer));
  });
}
