import {execPromise} from '@/base/execPromise';
import {waitBeforeRetry} from '@/base/waitBeforeRetry';

import {isServerUnavailable} from './errors';

/**
 * For a question that has failed, and that nothing else would repeat: asks again, after pauses that grow, until the server
 * answers. What that has refused, or doesn't have, it is asked for once more. Gives nothing when nobody wants it any more.
 */
export async function retryWithBackoff<Answer>(
  failure: unknown,
  ask: () => Promise<Answer>,
  isWanted: () => boolean | Promise<boolean>,
): Promise<Answer | undefined> {
  let latest = failure;
  for (let attempt = 0, refusals = 0; isServerUnavailable(latest) || ++refusals < 2; attempt++) {
    await waitBeforeRetry(attempt);
    if (!(await isWanted())) return undefined;
    try {
      return await ask();
    } catch (next) {
      latest = next;
    }
  }
  throw latest;
}

/**
 * For what shows what the server has just done: a lost answer would leave the old there, and staff would do it again. Asks
 * until the server answers, or nobody wants it any more.
 */
export async function askSurely<Answer>(
  ask: () => Promise<Answer>,
  isWanted: () => boolean | Promise<boolean> = () => true,
): Promise<Answer | undefined> {
  const [answer, failure] = await execPromise(ask());
  return failure ? retryWithBackoff(failure, ask, isWanted) : answer;
}
