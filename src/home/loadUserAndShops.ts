import type {AppThunk} from '@/store/types';

let load: () => AppThunk<Promise<unknown>> = () => async () => {};

/** `app` passes the load at start-up, since this layer can't import it. */
export function registerUserAndShopsLoad(next: typeof load) {
  load = next;
}

/** Loads all that the signed-in user's home needs. Never fails: errors are stored as `appReady.mainMenuError`. */
export const loadUserAndShops = () => load();
