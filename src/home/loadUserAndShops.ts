import type {AppThunk} from '@/store/types';

let load: () => AppThunk<Promise<unknown>> = () => async () => {};

/** The app hands in its own load when it starts. */
export function registerUserAndShopsLoad(next: typeof load) {
  load = next;
}

/** Loads what the signed-in user's home needs. Never fails: `appReady.mainMenuError` tells what went wrong. */
export const loadUserAndShops = () => load();
