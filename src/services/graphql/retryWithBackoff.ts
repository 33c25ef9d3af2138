import {execPromise} from '@/base/execPromise';
import {waitBeforeRetry} from '@/base/waitBeforeRetry';

import {isServerBusy, isServerUnavailable} from './errors';

/**
 * Retries a failed request, after growing pauses, until it succeeds. `firstFailure`: of the first try, which the caller
 * has made. Returns `undefined` once `isWanted` returns false. Throws if the server refuses the request (4xx) twice.
 */
export async function retryWithBackoff<Result>(
  firstFailure: unknown,
  send: () => Promise<Result>,
  isWanted: () => boolean | Promise<boolean>,
): Promise<Result | undefined> {
  let newestFailure = firstFailure;
  let refusals = 0;
  for (let attempt = 0; ; attempt++) {
    const isTemporary = isServerUnavailable(newestFailure) || isServerBusy(newestFailure);
    if (!isTemporary) refusals++;
    if (refusals === 2) throw newestFailure;
    await waitBeforeRetry(attempt);
    if (!(await isWanted())) return undefined;
    try {
      return await send();
    } catch (nextFailure) {
      newestFailure = nextFailure;
    }
  }
}

/**
 * Sends a request, with retries if it fails. For data that staff have just changed: if they still saw the old data,
 * they would make the change again.
 */
export async function requestWithRetry<Result>(
  send: () => Promise<Result>,
  isWanted: () => boolean | Promise<boolean> = () => true,
): Promise<Result | undefined> {
  const [result, failure] = await execPromise(send());
  return failure ? retryWithBackoff(failure, send, isWanted) : result;
}
