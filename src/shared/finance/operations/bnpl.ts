/*
 * Requests the loan offer of one shop, stores it in the `bnpl` slice and returns the same value to
 * the caller.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {BnplFormOfferQuery} from '@/services/graphql/types.generated';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventBnpl} from '../state/bnpl';

export const actionsBNPL = {
  /** Loads the shop's buy-now-pay-later offer, if it has one. */
  getBnplFormOffer:
    (businessId: number): AppThunk<Promise<BnplFormOfferQuery['my']['bnplFormOffer']>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      // If the request or the shop check rejects, the await throws, so nothing is stored and the
      // caller has to handle the error.
      const {my} = await whileFetching(dispatch, eventBnpl.isFetching, () =>
        failIfShopChanges(() => getGraphqlSdk().bnplFormOffer({userId, businessId})),
      );
      dispatch(eventBnpl.setBnplFormOffer(my.bnplFormOffer));
      return my.bnplFormOffer;
    },
};
