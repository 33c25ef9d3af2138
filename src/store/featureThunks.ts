import type {AppThunk} from './types';

type Steps = {
  /** Loads whether the business advertises: the server may change that with the opening hours. */
  updateAdsStatus: (businessId: number) => AppThunk<Promise<unknown>>;
  /** Has the menu approved that the onboarding filled. */
  approveMenu: () => AppThunk<Promise<unknown>>;
  /** Empties the lists of orders, of today and of past days. */
  forgetOrders: () => AppThunk;
};

const notSetUp = (): AppThunk<Promise<unknown>> => async () => {};

/** What the features do after a change of a business or of the test mode. The store's set-up hands it in. */
export const featureThunks: Steps = {updateAdsStatus: notSetUp, approveMenu: notSetUp, forgetOrders: () => () => {}};

export function registerFeatureThunks(steps: Steps) {
  Object.assign(featureThunks, steps);
}
