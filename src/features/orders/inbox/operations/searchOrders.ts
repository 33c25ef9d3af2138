import {execPromise} from '@/base/execPromise';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {eventSearchOrders} from '../state/searchOrders';

// An earlier search that ends says nothing of the one that the user waits for.
let newest = 0;

export const actionsSearchOrders = {
  /** Finds orders of the chosen branch by the end of their number, or the next page of them while there is one. */
  fetchOrdersByShortId:
    (shortId: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'User Id not found');
      const {branch, searchOrders: asked} = getState();
      const {nextPageToken: pageToken} = asked;
      const search = ++newest;
      dispatch(eventSearchOrders.setIsFetching(true));
      const [answer, failure] = await execPromise(
        getGraphqlSdk().searchOrdersByShortId({userId, in: {shortId, businessId: branch.id, pageToken}}),
      );
      if (search === newest) dispatch(eventSearchOrders.setIsFetching(false));
      const {searchQuery, nextPageToken, orders} = getState().searchOrders;
      const isWanted = searchQuery === asked.searchQuery && nextPageToken === pageToken;
      if (isWanted) dispatch(eventSearchOrders.setHasFailed(!answer));
      if (!answer) throw failure;
      // The user is looking for another order by now, or has this page already.
      if (!isWanted) return;

      const {data = [], nextPage} = answer.my.searchOrdersByShortId ?? {};
      const found = data.flatMap(({foodOrder}) => foodOrder ?? []);
      dispatch(eventSearchOrders.setOrders(pageToken ? [...orders, ...found] : found));
      dispatch(eventSearchOrders.setNextPageToken(nextPage || ''));
    },
};
