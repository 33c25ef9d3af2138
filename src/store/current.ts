import type {AppStore} from '@/app/store';

let current: AppStore | undefined;

export function registerStore(store: AppStore) {
  current = store;
}

/** Returns the app's store, for code outside components. While modules load, there is no store yet. */
export function getStore(): AppStore {
  if (!current) throw new Error('The store is asked for before it is set up');
  return current;
}
