import type {API} from '@/services/api/client';
import type {Business} from '@/store/business';
import {requireUserId} from '@/store/requireUserId';
import type {AppDispatch, AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventPromotion} from '../state/promotion';

/**
 * Whose promotions an operation changes: the managed shop's, unless it is told another. Forms tell the shop for which
 * they were opened, since links and notices change the managed one under them.
 */
export type Shop = Pick<Business, 'id' | 'businessInformation'>;

type Tools = {api: API; dispatch: AppDispatch; getState: () => RootState};

/** The lists count as busy for as long as the work takes, however it ends. */
export const whilePromotionsLoad =
  <Result>(work: (tools: Tools) => Promise<Result>): AppThunk<Promise<Result>> =>
  (dispatch, getState, {api}) =>
    whileFetching(dispatch, eventPromotion.isFetching, () => work({api, dispatch, getState}));

/** The same for work on the promotions of one shop. */
export const withShop =
  <Result, GivenShop extends Pick<Shop, 'id'> = Shop>(
    given: GivenShop | undefined,
    errorWithoutShop: string,
    work: (shop: GivenShop | Shop, tools: Tools) => Promise<Result>,
  ): AppThunk<Promise<Result>> =>
  async (dispatch, getState) => {
    const shop = given ?? getState().restaurant.value;
    if (!shop) throw new Error(errorWithoutShop);
    return dispatch(whilePromotionsLoad(tools => work(shop, tools)));
  };

/** What the delivery service's queries ask for first. */
export function requireShopVariables(
  state: RootState,
  publicId = state.restaurant.value?.businessInformation?.publicId,
) {
  const userId = requireUserId(state);
  if (!publicId) throw new Error('businessId is not found');
  return {userId, businessId: publicId};
}

export const selectManagedShopId = ({restaurant}: RootState) => restaurant.value?.id;

/** The lists show one tab of one shop. */
export const selectShownTabKey = (state: RootState) => `${selectManagedShopId(state)} ${state.promotion.ui.status}`;
