import type {AppStore} from '@/store/setup';
import type {RootState} from '@/store/types';

const isSettled = ({termsCondition, pdpa}: RootState) =>
  termsCondition.value?.shouldShow === false && pdpa.status.length > 0;

/** Waits until the user has accepted the terms and the answers about personal data are loaded. */
export function consentReady(store: Pick<AppStore, 'getState' | 'subscribe'>): Promise<void> {
  if (isSettled(store.getState())) return Promise.resolve();
  return new Promise(resolve => {
    const stop = store.subscribe(() => {
      if (!isSettled(store.getState())) return;
      stop();
      resolve();
    });
  });
}
