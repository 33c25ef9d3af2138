import {wait} from './wait';

/**
 * Runs the work, and repeats it after each pause (milliseconds) until it succeeds. Fails with its last failure.
 * `mayRetry`: gets each failure, before and after the pause. There are no more attempts once it returns false.
 */
export async function retryWithPauses<Result>(
  work: () => Promise<Result>,
  pauses: readonly number[],
  mayRetry: (failure: unknown) => boolean = () => true,
): Promise<Result> {
  for (const pause of pauses) {
    try {
      return await work();
    } catch (failure) {
      if (!mayRetry(failure)) throw failure;
      await wait(pause);
      if (!mayRetry(failure)) throw failure;
    }
  }
  return work();
}
