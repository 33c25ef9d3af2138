import {settle} from './showFailure';

/**
 * Sends a request, and returns its response if `isWanted()` is still true by then. Otherwise fails with `staleReason`, or with
 * the request's own failure. `showFailure` shows neither of these to the user.
 */
export async function whileWanted<Result>(
  isWanted: () => boolean,
  staleReason: string,
  send: () => Promise<Result>,
): Promise<Result> {
  try {
    const response = await send();
    if (isWanted()) return response;
  } catch (failure) {
    throw isWanted() ? failure : settle(failure);
  }
  throw settle(new Error(staleReason));
}
