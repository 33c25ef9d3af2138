/*
 * Fetches what a support chat needs to know about one order and keeps it in the salesforceChat
 * state. Both thunks go the same way: read the user's id, query the server within whileFetching,
 * then store the answer and return it to the caller.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {eventSalesforceChat} from '@/shared/support/state/salesforceChat';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

type PreChat = RootState['salesforceChat']['value']['preChat'];

const getUserId = (state: RootState) => requireUserId(state, 'userId is empty');

/** Loads the data of an order that support needs before a chat. */
export const actionsSalesforceChat = {
  getPreChatReportClaim:
    (foodOrderId: number): AppThunk<Promise<PreChat['reportClaim']>> =>
    async (dispatch, getState) => {
      // Read before whileFetching, so the request isn't begun until the id is there.
      const userId = getUserId(getState());
      return whileFetching(dispatch, eventSalesforceChat.setPreChatFetching, async () => {
        const {my} = await getGraphqlSdk().getMyPreChatReportClaim({userId, foodOrderId});
        // Comes before the dispatch, so an answer refused here doesn't replace the claim in the
        // store.
        const claim = required(my?.preChat?.reportClaim);
        dispatch(eventSalesforceChat.setPreChatReportClaim(claim));
        return claim;
      });
    },

  getPreChatReportRider:
    (foodOrderId: number): AppThunk<Promise<PreChat['reportRider']>> =>
    async (dispatch, getState) => {
      const userId = getUserId(getState());
      return whileFetching(dispatch, eventSalesforceChat.setPreChatFetching, async () => {
        const {my} = await getGraphqlSdk().MyPreChat({userId, foodOrderId});
        const rider = required(my?.preChat?.reportRider);
        dispatch(eventSalesforceChat.setPreChatReportRider(rider));
        return rider;
      });
    },
};
