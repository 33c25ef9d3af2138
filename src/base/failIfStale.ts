import {markFailureHandled} from './showFailure';

/**
 * Sends a request, and returns its response. If `isWanted()` is false by then, fails with the message `staleReason`
 * instead. `showFailure` ignores this failure.
 */
export async function failIfStale<Result>(
  isWanted: () => boolean,
  staleReason: string,
  send: () => Promise<Result>,
): Promise<Result> {
  try {
    const response = await send();
    if (isWanted()) return response;
  } catch (failure) {
    throw isWanted() ? failure : markFailureHandled(failure);
  }
  throw markFailureHandled(new Error(staleReason));
}
