/*
 * Loads the number of unread announcements, stores it and also returns it to the caller.
 * `requireIds` gathers the user and the shop for this request and for the other inbox requests,
 * and throws if there is no shop.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk, RootState} from '@/store/types';
import {eventAnnouncement} from '../state/announcement';
import {requireBusinessId} from './markAsRead';

/** `businessId`: by default the managed shop. */
export const requireIds = (state: RootState, businessId?: number) => ({
  userId: requireUserId(state, 'UserId not found'),
  businessId: requireBusinessId(state, businessId),
});

/** Loads the number of unread announcements. */
export const getUnreadAnnouncement =
  (businessId?: number): AppThunk<Promise<{count: number}>> =>
  async (dispatch, getState) => {
    // Taken before the request, so a missing shop rejects the promise without a call to the
    // server.
    const ids = requireIds(getState(), businessId);
    // The shop may be switched while the request runs, and the store holds a single count, which
    // must belong to the managed shop.
    const {my} = await failIfShopChanges(() => getGraphqlSdk().getUnreadAnnouncement(ids));
    const unread = required(my.business?.getInboxCount);
    dispatch(eventAnnouncement.setUnReadAnnouncement(unread));
    return unread;
  };
