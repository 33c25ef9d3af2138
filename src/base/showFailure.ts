import {isRecord} from './shape';

/** Failures that `showFailure` skips. They are kept here, since the store freezes some and they can't be marked themselves. */
const settled = new WeakSet<object>();

let showPopup = (_failure: object, _title?: string) => {};

/** Sets the function that shows the error popup. It needs texts and the store, which this layer can't import. */
export function registerFailureWords(next: typeof showPopup) {
  showPopup = next;
}

/** Keeps `showFailure` from showing a failure: the user was told already, or needn't know. Returns the failure, to throw it. */
export function settle<Failure>(failure: Failure): Failure {
  if (isRecord(failure)) settled.add(failure);
  return failure;
}

/** True if the user was told of the failure already, or needn't know. */
export const isSettled = (failure: unknown) => isRecord(failure) && settled.has(failure);

/**
 * Shows the error popup for a failure, unless it was shown before or `settle` was called. A plain text isn't shown either:
 * requests that are never sent fail with one, for example because nobody is signed in.
 */
export const showFailure = (failure: unknown) => showFailureWithTitle(undefined, failure);

/** Like `showFailure`. The title says which action has failed, since staff may have left its page by then. */
export function showFailureWithTitle(title: string | undefined, failure: unknown) {
  if (!isRecord(failure) || isSettled(failure)) return;
  settle(failure);
  showPopup(failure, title);
}
