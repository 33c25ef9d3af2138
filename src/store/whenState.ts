import {getStore} from './current';
import type {RootState} from './types';

/** Waits until the state is so: `await whenState(selectAccessToken)`. */
export const whenState = (isSo: (state: RootState) => unknown) =>
  new Promise<void>(resolve => {
    const {getState, subscribe} = getStore();
    const check = () => {
      if (!isSo(getState())) return;
      stop();
      resolve();
    };
    const stop = subscribe(check);
    check();
  });
