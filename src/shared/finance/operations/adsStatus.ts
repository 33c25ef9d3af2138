import {notBuilt} from '@/base/notBuilt';
import type {AppThunk} from '@/store/types';

export const actionsAdsStatus = {
  /** Loads whether the business advertises. */
  update:
    (_businessId: number): AppThunk<Promise<void>> =>
    () =>
      notBuilt('actionsAdsStatus.update'),
};
