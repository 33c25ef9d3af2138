import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from '@/store/current';

/** Waits for the session: a start without a connection is over before it has one. */
export const signedIn = () =>
  new Promise<void>(resolve => {
    const {getState, subscribe} = getStore();
    const check = () => {
      if (!selectAccessToken(getState())) return;
      stop();
      resolve();
    };
    const stop = subscribe(check);
    check();
  });
