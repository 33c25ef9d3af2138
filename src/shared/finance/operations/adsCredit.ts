import {getGraphqlSdk} from '@/services/graphql/sdk';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventAdsCredit} from '../state/adsCredit';

export const actionsAdsCredit = {
  /** Loads what a business has left for advertisements; without an id that of the one being managed. */
  update:
    (publicId?: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      const businessId = publicId ?? getState().restaurant.value?.businessInformation?.publicId;
      if (!userId || !businessId) return;
      const {my} = await whileFetching(dispatch, eventAdsCredit.setAdsFetching, () =>
        failIfShopChanges(() => getGraphqlSdk().activeCredits({userId, businessId})),
      );
      const amount = Number.parseFloat(String(my.activeCredits?.remainingAmount));
      // 0 is an answer, too: then it is used up.
      if (!Number.isNaN(amount)) dispatch(eventAdsCredit.setAdsCreditValue(amount));
    },
};
