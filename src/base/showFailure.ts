import {isRecord} from './shape';

/** Failures that `showFailure` skips. The store freezes some failures, so they can't be marked themselves. */
const settled = new WeakSet<object>();

let showPopup = (_failure: object, _title?: string) => {};

/** Sets the function that shows the error popup. This layer can't import it. */
export function registerErrorPopup(next: typeof showPopup) {
  showPopup = next;
}

/** Marks a failure that the user knows already, or needn't know: `showFailure` won't show it. Returns the failure. */
export function markFailureHandled<Failure>(failure: Failure): Failure {
  if (isRecord(failure)) settled.add(failure);
  return failure;
}

/** True if the user knows of the failure already, or needn't know. */
export const isFailureHandled = (failure: unknown) => isRecord(failure) && settled.has(failure);

/**
 * Shows the error popup for a failure, unless the user knows it already (see `markFailureHandled`). Ignores plain texts: requests
 * fail with one if they are never sent, such as without a session.
 */
export const showFailure = (failure: unknown) => showFailureWithTitle(undefined, failure);

/** Like `showFailure`, with a title that says which action has failed: staff may have left its page. */
export function showFailureWithTitle(title: string | undefined, failure: unknown) {
  if (!isRecord(failure) || isFailureHandled(failure)) return;
  markFailureHandled(failure);
  showPopup(failure, title);
}
