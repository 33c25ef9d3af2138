/*
 * Loads two views of the same server record: the log of its states, and the order itself. The two
 * thunks share one fetching flag, and each stores its answer as well as returning it, so callers
 * can use either.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventPosSubscription, type PosRegistration, type PosStatusLog} from '../state/posSubscription';

/** A shop's order of the platform's point-of-sale system. */
export const actionsPosSubscription = {
  /** Loads the history of the order's states. */
  getPosSubscriptionStatus:
    (publicId: string): AppThunk<Promise<PosStatusLog[]>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      const {my} = await whileFetching(dispatch, eventPosSubscription.isFetching, () =>
        failIfShopChanges(() => getGraphqlSdk().getPosSubscriptionStatus({userId, businessId: publicId})),
      );
      // A shop without a record gets an empty list, not null. Storing that list replaces the
      // history from an earlier load.
      const history = my.posSubscriptionRegistration?.statusLogs ?? [];
      dispatch(eventPosSubscription.setStatus(history));
      return history;
    },

  /** Loads what the shop has ordered. */
  getPosSubscriptionRegistration:
    (publicId: string): AppThunk<Promise<PosRegistration | null | undefined>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      const {my} = await whileFetching(dispatch, eventPosSubscription.isFetching, () =>
        failIfShopChanges(() => getGraphqlSdk().getPosSubscriptionRegistration({userId, businessId: publicId})),
      );
      // A missing record is passed on unchanged. The store then keeps the order it had, so only
      // the returned value shows that the server has none.
      dispatch(eventPosSubscription.setRegistration(my.posSubscriptionRegistration));
      return my.posSubscriptionRegistration;
    },
};
