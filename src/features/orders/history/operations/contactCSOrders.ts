/*
 * Loads the orders of a chosen range, status group and topic into the store, page by page. Both
 * loading actions go through `fetchPage`, which sends the request, sets the loading and failure
 * flags and holds back outdated pages; the actions then replace or extend the list. The page token
 * in the store links the calls: each stored page leaves its token there, and the next call sends
 * it back. An empty token means that no page follows.
 */
import {execPromise} from '@/base/execPromise';
import {isCloudKitchenBusiness} from '@/features/orders/order/cloudKitchen';
import {dateLib} from '@/i18n/dates';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetOrdersForSupportQuery, GetOrdersForSupportQueryVariables} from '@/services/graphql/types.generated';
import {requireUserId} from '@/store/requireUserId';
import type {ResponsePart} from '@/store/responsePart';
import type {DateRange} from '@/store/state/dateRange';
import type {AppThunk} from '@/store/types';
import {eventContactCSOrders} from '../state/contactCSOrders';

import {type CSOrderContactTopic, type CSOrderStatus, getOrderStatuses} from '../supportOrders';

type Page = ResponsePart<GetOrdersForSupportQuery, ['my', 'ordersForSupport']>;
type SupportOrder = Page['data'][number];

type SupportFilter = {orderStatuses: CSOrderStatus[]; dateRange: DateRange; topic: CSOrderContactTopic};

export async function getOrdersForSupport(variables: GetOrdersForSupportQueryVariables): Promise<Page> {
  const {my} = await getGraphqlSdk().getOrdersForSupport(variables);
  if (!my?.ordersForSupport) throw new Error('error fetching orders for support');
  return my.ordersForSupport;
}

/** Number of the list that was requested last. Responses for earlier lists are stale, and are dropped. */
let newestListNumber = 0;

/** Loads a page. Returns undefined if another list was requested meanwhile. */
const fetchPage =
  ({orderStatuses, dateRange, topic}: SupportFilter, pageToken: string): AppThunk<Promise<Page | undefined>> =>
  async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'user id not found');
    const businessId = getState().restaurant.value?.id;
    // Both checks run before the list number rises, so a call that fails here leaves an earlier
    // request valid and the loading flag untouched.
    if (!businessId) throw new Error('businessId not found');
    const isNewList = !pageToken;
    // A further page keeps the number of its list. A new list therefore makes the old list's pages
    // stale, while a further page never makes its own list stale.
    if (isNewList) newestListNumber++;
    const listNumber = newestListNumber;
    const isStale = () => listNumber !== newestListNumber;
    // The range covers whole days: if both dates are the same day, it runs from 00:00:00.000 to
    // 23:59:59.999.
    const input = {
      businessId,
      orderStatuses: getOrderStatuses(orderStatuses, topic),
      startDate: dateLib(dateRange.startDate).startOf('day').valueOf(),
      endDate: dateLib(dateRange.endDate).endOf('day').valueOf(),
      isCloudKitchen: isCloudKitchenBusiness(),
      pageToken,
    };
    dispatch(eventContactCSOrders.isFetching(true));
    const [page, failure] = await execPromise(getOrdersForSupport({userId, in: input}));
    // A stale request leaves both flags alone, because they describe the newer one by then. If
    // list 1 answers while list 2 loads, the loading flag stays true until list 2 answers.
    if (!isStale()) {
      dispatch(eventContactCSOrders.isFetching(false));
      dispatch(eventContactCSOrders.setHasFailed(!page));
    }
    if (!page) throw failure;
    return isStale() ? undefined : page;
  };

/** The orders from which staff choose when they need help with one. */
export const actionsContactCSOrders = {
  getOrders:
    (filter: SupportFilter): AppThunk<Promise<SupportOrder[]>> =>
    async dispatch => {
      const page = await dispatch(fetchPage(filter, ''));
      // Callers get an empty array here too, so an empty result doesn't prove that the range has
      // no orders.
      if (!page) return [];
      const orders = page.data ?? [];
      dispatch(eventContactCSOrders.setOrders({orders, nextPage: page.nextPage ?? ''}));
      return orders;
    },

  loadMoreOrders:
    (filter: SupportFilter): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const selectToken = () => getState().contactCSOrders.value.nextPage;
      const token = selectToken();
      if (!token) return;
      const page = await dispatch(fetchPage(filter, token));
      // Drop the page if the list was loaded again meanwhile, or if it has this page already.
      if (!page || selectToken() !== token) return;
      dispatch(eventContactCSOrders.appendOrders({orders: page.data ?? [], nextPage: page.nextPage ?? ''}));
    },

  /** Empties the list. Also drops the response of a request in flight. */
  reset: (): AppThunk => dispatch => {
    newestListNumber++;
    dispatch(eventContactCSOrders.reset());
  },
};
