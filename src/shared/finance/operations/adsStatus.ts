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
      // Also called when staff open or close another shop.
      if (isManagedShop(businessId)) dispatch(eventAdsStatus.setAdsStatus(my.adStatus));
    },
};
