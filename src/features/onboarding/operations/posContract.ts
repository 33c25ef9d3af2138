/*
 * Asks the server for a shop's point-of-sale contract, puts the answer in the store and also
 * returns it. The request runs inside `whileFetching`, which gets the event for the slice's
 * fetching flag.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetPosContractQuery} from '@/services/graphql/types.generated';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {requireUserId} from '@/store/requireUserId';
import type {ResponsePart} from '@/store/responsePart';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventPosContract} from '../state/posContract';

export const actionsPosContract = {
  /** Loads whether a shop has to sign new terms for its point-of-sale system. */
  getPosContract:
    (publicId: string): AppThunk<Promise<ResponsePart<GetPosContractQuery, ['my', 'posContract']> | null>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      const {my} = await whileFetching(dispatch, eventPosContract.setPosContractFetching, () =>
        failIfShopChanges(() => getGraphqlSdk().getPosContract({userId, businessId: publicId})),
      );
      // An answer without a contract isn't stored, so a value from an earlier load stays there
      // while the caller gets null. Use the returned value to learn what the server said this
      // time.
      if (my.posContract) dispatch(eventPosContract.setPosContract(my.posContract));
      return my.posContract ?? null;
    },
};
