import {execPromise} from '@/base/execPromise';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {eventSearchOrders} from '../state/searchOrders';

// Number of the newest search. Only the end of this search hides the spinner.
let newestSearch = 0;

export const actionsSearchOrders = {
  /**
   * Searches the chosen branch for orders by the last digits of their number. If the store has a page token, this loads
   * the next page.
   */
  fetchOrdersByShortId:
    (shortId: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'User Id not found');
      const {branch, searchOrders: before} = getState();
      const {nextPageToken: pageToken} = before;
      const search = ++newestSearch;
      dispatch(eventSearchOrders.setIsFetching(true));
      const [response, failure] = await execPromise(
        getGraphqlSdk().searchOrdersByShortId({userId, in: {shortId, businessId: branch.id, pageToken}}),
      );
      if (search === newestSearch) dispatch(eventSearchOrders.setIsFetching(false));
      const {searchQuery, nextPageToken, orders} = getState().searchOrders;
      // The user may be looking for another order by now, or may have this page already.
      const isStale = searchQuery !== before.searchQuery || nextPageToken !== pageToken;
      if (!isStale) dispatch(eventSearchOrders.setHasFailed(!response));
      if (!response) throw failure;
      if (isStale) return;

      const {data = [], nextPage} = response.my.searchOrdersByShortId ?? {};
      const found = data.flatMap(({foodOrder}) => foodOrder ?? []);
      dispatch(eventSearchOrders.setOrders(pageToken ? [...orders, ...found] : found));
      dispatch(eventSearchOrders.setNextPageToken(nextPage || ''));
    },
};
