import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetOrdersByIdsQuery} from '@/services/graphql/types.generated';
import type {ResponsePart} from '@/store/responsePart';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventOrderHistory, type HistoryItem} from '../state/orderHistory';

// Loads the cancelled orders of a deep link, which names their ids.

type CancelledPage = ResponsePart<GetOrdersByIdsQuery, ['my', 'ordersByIds', 'data']>;

/** How often the list was loaded anew. Responses for lists with a lower number are stale, and are dropped. */
let newestListNumber = 0;

export async function markCancellationRead(id: number) {
  const {cancelledOrderMarkAsRead} = await getGraphqlSdk().cancelledOrderMarkAsRead(
    {in: {id}},
    {showDefaultAlert: false},
  );
  return cancelledOrderMarkAsRead?.data?.foodOrder;
}

/** Keeps only the first item of each order. */
function withoutRepeats(items: HistoryItem[]): HistoryItem[] {
  const seen = new Set<number | undefined>();
  return items.filter(({foodOrder}) => {
    if (seen.has(foodOrder?.id)) return false;
    seen.add(foodOrder?.id);
    return true;
  });
}

export const cancelledOrders = {
  /**
   * Loads the cancelled orders of a deep link, or with `isLoadMore` appends their next page if there is one. Rejects
   * with a string, not an error, if no user is signed in or no shop is managed.
   */
  getOrdersById:
    (ids: number[], isLoadMore: boolean): AppThunk<Promise<CancelledPage>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      if (!userId) return Promise.reject('User Id is not found.');
      const businessId = getState().restaurant.value?.id;
      if (!businessId) return Promise.reject('businessId is not found.');

      if (!isLoadMore) newestListNumber++;
      const listNumber = newestListNumber;
      const selectList = () => getState().orderHistory.value.cancelledOrder;
      const pageToken = (isLoadMore && selectList().nextPage) || '';
      if (isLoadMore && !pageToken) return [];
      return whileFetching(dispatch, eventOrderHistory.setHistoryFetching, async () => {
        const {my} = await getGraphqlSdk().getOrdersByIds({userId, in: {businessId, ids, pageToken}});
        const {data, nextPage} = required(my?.ordersByIds);
        const isReplaced = listNumber !== newestListNumber;
        const hasPageAlready = isLoadMore && selectList().nextPage !== pageToken;
        if (isReplaced || hasPageAlready) return data;
        const items = isLoadMore ? withoutRepeats([...selectList().items, ...data]) : data;
        dispatch(eventOrderHistory.setCancelledOrder(items));
        dispatch(eventOrderHistory.setCancelledOrderNextPage(nextPage || undefined));
        return data;
      });
    },

  /** Marks an order in the list of a deep link as read. */
  readCancelOrder:
    (orderId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      await markCancellationRead(orderId);
      const {items} = getState().orderHistory.value.cancelledOrder;
      const openedItem = items.find(({foodOrder}) => foodOrder?.id === orderId);
      const markRead = (item: HistoryItem): HistoryItem =>
        item === openedItem && item.foodOrder
          ? {foodOrder: {...item.foodOrder, cancellationReadTime: Date.now()}}
          : item;
      dispatch(eventOrderHistory.setCancelledOrder(items.map(markRead)));
    },
};
