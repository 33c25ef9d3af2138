/*
 * Asks the server whether customers can see a shop, puts the answer into the store, and returns
 * the same record to the caller.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventRestaurantDelivery, type VisibilityRecord} from '../state/restaurantDelivery';

export const actionsRestaurantDelivery = {
  /** Loads whether customers see a shop, and why not. */
  getRestaurantDeliveryDisallowedReason:
    (restaurantId: number): AppThunk<Promise<VisibilityRecord>> =>
    async (dispatch, getState) => {
      // Looked up before `whileFetching` starts, so a failure here leaves the fetching flag
      // untouched.
      const userId = requireUserId(getState(), 'cannot get user id');
      return whileFetching(dispatch, eventRestaurantDelivery.setReasonFetching, async () => {
        const {my} = await getGraphqlSdk().getRestaurantDeliveryDisallowedReason({userId, restaurantId});
        const record = required(my?.checkRestaurantVisible);
        // Stored before the return, so a caller that awaits the thunk can already rely on the
        // updated store.
        dispatch(eventRestaurantDelivery.setReasonDetail(record));
        return record;
      });
    },
};
