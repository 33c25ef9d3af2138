import {wait} from './wait';

/**
 * Does the work now, and again after each pause (milliseconds) until it succeeds. Fails with a failure of the work: the
 * last one, or the one after which nobody wants the result any more.
 */
export async function tryAgain<Result>(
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
