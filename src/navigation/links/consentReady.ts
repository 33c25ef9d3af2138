import type {AppStore} from '@/app/store';
import type {RootState} from '@/store/types';

/** Each leads to the next one that is due. A page that opened over them would be a way around their questions. */
const consentScreens = ['termsCondition', 'sensitiveInformation', 'pdpaAgreement'];

const isSettled = ({termsCondition, pdpa, navigationStore}: RootState) =>
  termsCondition.value?.shouldShow === false &&
  pdpa.status.length > 0 &&
  !consentScreens.includes(navigationStore.currentScreen ?? '');

/** Waits until the user has accepted the terms, the answers about personal data are loaded and no question is open. */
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
