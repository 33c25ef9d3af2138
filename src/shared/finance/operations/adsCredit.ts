import {getGraphqlSdk} from '@/services/graphql/sdk';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventAdsCredit} from '../state/adsCredit';

export const actionsAdsCredit = {
  /** Loads the remaining advertising credit of a shop. `shopId`: a public id, the managed shop's by default. */
  update:
    (shopId?: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      const publicId = shopId ?? getState().restaurant.value?.businessInformation?.publicId;
      if (!userId || !publicId) return;
      const {my} = await whileFetching(dispatch, eventAdsCredit.setAdsFetching, () =>
        failIfShopChanges(() => getGraphqlSdk().activeCredits({userId, businessId: publicId})),
      );
      const amount = Number.parseFloat(String(my.activeCredits?.remainingAmount));
      // Also store 0, which means that the credit is used up.
      if (!Number.isNaN(amount)) dispatch(eventAdsCredit.setAdsCreditValue(amount));
    },
};
