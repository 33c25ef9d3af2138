import {isRecord} from './shape';

/** Failures that `showFailure` skips. The store freezes some failures, so they can't be marked themselves. */
const handledFailures = new WeakSet<object>();

let showPopup = (_failure: object, _title?: string) => {};

/** Sets the function that shows the error popup. This layer can't import it. */
export function registerErrorPopup(next: typeof showPopup) {
  showPopup = next;
}

/** Marks a failure that the user knows already, or needn't know: `showFailure` won't show it. */
export function markFailureHandled<Failure>(failure: Failure): Failure {
  if (isRecord(failure)) handledFailures.add(failure);
  return failure;
}

export const isFailureHandled = (failure: unknown) => isRecord(failure) && handledFailures.has(failure);

/**
 * Shows the error popup for a failure, unless it is marked by `markFailureHandled`. Ignores failures that are plain
 * texts: requests fail with a text if they were never sent, such as without a session.
 */
export const showFailure = (failure: unknown) => showFailureWithTitle(undefined, failure);

/** Like `showFailure`, with a title that says which action has failed: staff may have left its page. */
export function showFailureWithTitle(title: string | undefined, failure: unknown) {
  if (!isRecord(failure) || isFailureHandled(failure)) return;
  markFailureHandled(failure);
  showPopup(failure, title);
}
