import type {AppThunk} from '@/store/types';

/** Browsers don't need the service: a link is part of the page's address. */
export const initAppsFlyer = (): AppThunk<Promise<void>> => async () => {};
