import type {API} from '@/services/api/client';
import type {Business} from '@/store/business';
import {requireUserId} from '@/store/requireUserId';
import type {AppDispatch, AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventPromotion} from '../state/promotion';

/**
 * The shop whose promotions change: the managed shop by default. Forms pass the shop for which they were opened, since
 * a notice or a deep link can change the managed one.
 */
export type Shop = Pick<Business, 'id' | 'businessInformation'>;

type Tools = {api: API; dispatch: AppDispatch; getState: () => RootState};

/** Marks the promotion lists as loading until `work` ends. */
export const whilePromotionsBusy =
  <Result>(work: (tools: Tools) => Promise<Result>): AppThunk<Promise<Result>> =>
  (dispatch, getState, {api}) =>
    whileFetching(dispatch, eventPromotion.isFetching, () => work({api, dispatch, getState}));

/** Runs `work` for the `given` or the managed shop, like `whilePromotionsBusy`. */
export const whileShopPromotionsBusy =
  <Result, GivenShop extends Pick<Shop, 'id'> = Shop>(
    given: GivenShop | undefined,
    errorWithoutShop: string,
    work: (shop: GivenShop | Shop, tools: Tools) => Promise<Result>,
  ): AppThunk<Promise<Result>> =>
  async (dispatch, getState) => {
    const shop = given ?? getState().restaurant.value;
    if (!shop) throw new Error(errorWithoutShop);
    return dispatch(whilePromotionsBusy(tools => work(shop, tools)));
  };

/** Returns the ids for a query. `businessId`: the public id. */
export function requireShopVariables(
  state: RootState,
  publicId = state.restaurant.value?.businessInformation?.publicId,
) {
  const userId = requireUserId(state);
  if (!publicId) throw new Error('businessId is not found');
  return {userId, businessId: publicId};
}

export const selectManagedShopId = ({restaurant}: RootState) => restaurant.value?.id;

export const selectShownTabKey = (state: RootState) => `${selectManagedShopId(state)} ${state.promotion.ui.status}`;
