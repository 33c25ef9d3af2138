import type {AppThunk} from './types';

type Thunks = {
  /** Reloads whether the shop runs ads, since the server may change this together with the opening hours. */
  updateAdsStatus: (businessId: number) => AppThunk<Promise<unknown>>;
  /** Marks the menu of the managed shop as approved, once the onboarding of the shop is complete. */
  approveMenu: () => AppThunk<Promise<unknown>>;
  /** Clears the lists of orders, of today and of past days. */
  forgetOrders: () => AppThunk;
};

const notSetUp = (): AppThunk<Promise<unknown>> => async () => {};

/**
 * Operations of features that the store's own operations dispatch. The store may not import features, so `app/store.ts`
 * registers them.
 */
export const featureThunks: Thunks = {updateAdsStatus: notSetUp, approveMenu: notSetUp, forgetOrders: () => () => {}};

export function registerFeatureThunks(thunks: Thunks) {
  Object.assign(featureThunks, thunks);
}
