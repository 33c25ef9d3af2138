import type {AppStore} from '@/app/store';

let current: AppStore | undefined;

export function registerStore(store: AppStore) {
  current = store;
}

/**
 * The app's store, for code outside screens. Ask when the code runs, never while a module loads:
 * importing the store itself would make the outcome depend on which module loads first.
 */
export function getStore(): AppStore {
  if (!current) throw new Error('The store is asked for before it is set up');
  return current;
}
