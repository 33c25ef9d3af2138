/*
 * Fetches the shop's menu item counts into the store and decides afterwards whether the onboarding
 * may open. The outer thunk awaits the inner one, so a failed load rejects before the onboarding
 * is considered.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventMenuStatistics, type MenuStatistics} from '../state/menuStatistics';

const loadItemCounts =
  (businessId: number): AppThunk<Promise<MenuStatistics>> =>
  async (dispatch, getState) => {
    // Runs before `whileFetching`, so a throw here leaves the fetching flag untouched.
    const userId = requireUserId(getState());
    return whileFetching(dispatch, eventMenuStatistics.isFetching, async () => {
      const {my} = await failIfShopChanges(() => getGraphqlSdk().getMenuStatistic({userId, businessId}));
      const statistics = required(my.menu?.statistics);
      dispatch(eventMenuStatistics.setMenuStatistics(statistics));
      return statistics;
    });
  };

export const actionsMenuStatistics = {
  loadItemCounts,

  /**
   * Loads the item counts. Then opens the onboarding of a new shop, if the user's consents are loaded and no new terms
   * wait.
   */
  getMenuStatistics:
    (businessId: number): AppThunk<Promise<MenuStatistics>> =>
    async (dispatch, getState) => {
      const statistics = await dispatch(loadItemCounts(businessId));
      // Read after the await, so that terms or consents which arrive during the request count,
      // too.
      const {termsCondition, pdpa} = getState();
      const hasNewTerms = termsCondition.value?.shouldShow;
      // An empty list counts as not loaded: no records keep the onboarding closed, one is enough.
      const areConsentsLoaded = pdpa.status.length > 0;
      if (!hasNewTerms && areConsentsLoaded) dispatch(actionsRestaurant.showOnboarding());
      return statistics;
    },
};
