import type {AppThunk} from './types';

type Thunks = {
  /** Reloads whether the shop runs ads: the server may change this together with the opening hours. */
  updateAdsStatus: (businessId: number) => AppThunk<Promise<unknown>>;
  /** Marks the menu of the managed shop as approved, once its onboarding is complete. */
  approveMenu: () => AppThunk<Promise<unknown>>;
  /** Clears the lists of orders. */
  forgetOrders: () => AppThunk;
};

const notSetUp = (): AppThunk<Promise<unknown>> => async () => {};

/** Operations of features for the store, which may not import features. `app/store.ts` registers them. */
export const featureThunks: Thunks = {updateAdsStatus: notSetUp, approveMenu: notSetUp, forgetOrders: () => () => {}};

export function registerFeatureThunks(thunks: Thunks) {
  Object.assign(featureThunks, thunks);
}
