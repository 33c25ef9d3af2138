import {getGraphqlSdk} from '@/services/graphql/sdk';
import {isManagedShop} from '@/store/failIfShopChanges';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventAdsStatus} from '../state/adsStatus';

export const actionsAdsStatus = {
  /** Loads whether a business advertises. */
  update:
    (businessId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'UserId in userSetting not found');
      const {my} = await whileFetching(dispatch, eventAdsStatus.setAdsFetching, () =>
        getGraphqlSdk().adStatus({userId, businessId}),
      );
      // Staff open and close other shops too, and that asks as well.
      if (isManagedShop(businessId)) dispatch(eventAdsStatus.setAdsStatus(my.adStatus));
    },
};
