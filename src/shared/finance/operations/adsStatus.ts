import {getGraphqlSdk} from '@/services/graphql/sdk';
import {isManagedShop} from '@/store/failIfShopChanges';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventAdsStatus} from '../state/adsStatus';

export const actionsAdsStatus = {
  /** Loads whether a shop advertises, and keeps it for the managed shop only. */
  update:
    (businessId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'UserId in userSetting not found');
      const {my} = await whileFetching(dispatch, eventAdsStatus.setAdsFetching, () =>
        getGraphqlSdk().adStatus({userId, businessId}),
      );
      // The shop may not be the managed one: the status is also reloaded after staff have opened or closed any shop.
      if (isManagedShop(businessId)) dispatch(eventAdsStatus.setAdsStatus(my.adStatus));
    },
};
