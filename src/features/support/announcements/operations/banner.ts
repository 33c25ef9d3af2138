/*
 * Loads a restaurant's banners for the current user and app version, and puts them in the store.
 * The user's id is required before the request is sent.
 */
import {execPromise} from '@/base/execPromise';
import {facts} from '@/device/facts';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventBanner} from '../state/banner';

export const actionsBanner = {
  /** Loads all banners. */
  getBanner:
    (restaurantId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'UserId not found');
      const variables = {userId, restaurantId, version: facts.appVersion};
      // `execPromise` hands back a failure as the second element, which isn't read here. After a
      // failed request `response` is therefore empty, and the banners in the store stay as they
      // are.
      const [response] = await whileFetching(dispatch, eventBanner.isFetching, () =>
        execPromise(failIfShopChanges(() => getGraphqlSdk().getBusinessBanners(variables))),
      );
      if (response?.my.business) dispatch(eventBanner.setBanner(response.my.business));
    },
};
