/*
 * Turns a condition on the store into a promise, which stays pending, without a timeout, until the
 * condition holds.
 */
import {getStore} from './current';
import type {RootState} from './types';

/** Waits until the condition is true: `await whenState(selectAccessToken)`. */
export const whenState = (condition: (state: RootState) => unknown) =>
  new Promise<void>(resolve => {
    const {getState, subscribe} = getStore();
    const check = () => {
      if (!condition(getState())) return;
      stop();
      resolve();
    };
    // Comes before the first `check()`, which already calls `stop` if the condition holds at once.
    const stop = subscribe(check);
    check();
  });
