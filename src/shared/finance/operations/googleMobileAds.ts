import {notBuilt} from '@/base/notBuilt';
import type {AppThunk} from '@/store/types';

export const actionsGoogleMobileAds = {
  /** Starts the mobile-ads service once. */
  init: (): AppThunk<Promise<void>> => () => notBuilt('actionsGoogleMobileAds.init'),
};
