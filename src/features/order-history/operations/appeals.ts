import {notBuilt} from '@/base/notBuilt';
import type {AppThunk} from '@/store/types';

/** Customers' complaints about orders, and the shop's appeals. */
export const actionsAppeals = {
  /** Loads the first page of the complaints about the business being managed. */
  getComplains:
    (_refresh: boolean): AppThunk<Promise<void>> =>
    () =>
      notBuilt('actionsAppeals.getComplains'),
};
