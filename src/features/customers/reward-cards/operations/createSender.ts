import {execPromise} from '@/base/execPromise';
import {THandleErrorResponse} from '@/services/graphql/errors';

/** Within this time, a request with the same key counts as a retry. Later, it may be about another customer. */
const RETRY_PERIOD_MS = 10 * 60_000;

/**
 * Returns a function that sends requests which change a member's points. If a request gets no response, or a response
 * without a result, the server may have changed the points all the same. So a retry sends the same data again, with the
 * same references, and the server changes the points only once. `key`: the same for a retry. `createData`: the data of a
 * new request.
 */
export function createSender<Data>() {
  const unanswered = new Map<string, {data: Data; firstSentAt: number}>();

  return async <Response>(key: string, createData: () => Data, send: (data: Data) => Promise<Response>) => {
    const now = Date.now();
    const earlier = unanswered.get(key);
    const isRetry = earlier !== undefined && now - earlier.firstSentAt < RETRY_PERIOD_MS;
    const attempt = isRetry ? earlier : {data: createData(), firstSentAt: now};
    unanswered.set(key, attempt);
    const result = await execPromise(send(attempt.data));
    const [, failure] = result;
    // If the response has no result, the failure is no `THandleErrorResponse`.
    const hasServerRefused = failure instanceof THandleErrorResponse && !failure.isUnanswered;
    if (!failure || hasServerRefused) unanswered.delete(key);
    return result;
  };
}
