import type {AppThunk} from '@/store/types';

let load: () => AppThunk<Promise<unknown>> = () => async () => {};

/**
 * Sets the thunk that `loadUserAndShops` runs, since this file can't import the layer `app`.
 */
export function registerUserAndShopsLoad(next: typeof load) {
  load = next;
}

/** Loads all that the signed-in user's home needs. Never fails: errors are stored as `appReady.mainMenuError`. */
export const loadUserAndShops = () => load();
