import {isRecord} from './shape';

/** What nobody needs to hear, or has heard. The store freezes some failures, so it can't be noted on them. */
const settled = new WeakSet<object>();

let tell = (_failure: object, _what?: string) => {};

/** The rooms above know the words. */
export function registerFailureWords(next: typeof tell) {
  tell = next;
}

/** For who has told a failure in own words and then throws it, and for a failure that nobody needs to hear of. */
export function settle<Failure>(failure: Failure): Failure {
  if (isRecord(failure)) settled.add(failure);
  return failure;
}

export const isSettled = (failure: unknown) => isRecord(failure) && settled.has(failure);

/** Tells of any failure, unless somebody has. A bare text is no failure: nobody was signed in, and nothing was asked. */
export const showFailure = (failure: unknown) => showFailureWithTitle(undefined, failure);

/** The same for what staff may have left by then: `what` is the title, and says it. */
export function showFailureWithTitle(what: string | undefined, failure: unknown) {
  if (!isRecord(failure) || isSettled(failure)) return;
  settle(failure);
  tell(failure, what);
}
