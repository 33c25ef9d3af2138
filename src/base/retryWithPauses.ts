import {wait} from './wait';

/**
 * Runs the work, and repeats it after each pause (milliseconds) until it succeeds. Fails with its last failure.
 * `isWanted`: gets each failure. There are no more attempts once it returns false.
 */
export async function retryWithPauses<Result>(
  work: () => Promise<Result>,
  pauses: readonly number[],
  isWanted: (failure: unknown) => boolean = () => true,
): Promise<Result> {
  for (const pause of pauses) {
    try {
      return await work();
    } catch (failure) {
      if (isWanted(failure)) await wait(pause);
      if (!isWanted(failure)) throw failure;
    }
  }
  return work();
}
