import type {AppThunk} from '@/store/types';

/** Browsers come by their address, which is read as any link. */
export const initAppsFlyer = (): AppThunk<Promise<void>> => async () => {};
