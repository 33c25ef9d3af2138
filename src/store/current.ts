import type {AppStore} from '@/app/store';

let current: AppStore | undefined;

export function registerStore(store: AppStore) {
  current = store;
}

/**
 * Returns the app's store, for code outside components. Call it inside functions only: while modules load, the store may not
 * exist yet.
 */
export function getStore(): AppStore {
  if (!current) throw new Error('The store is asked for before it is set up');
  return current;
}
