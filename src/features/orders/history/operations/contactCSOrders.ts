import {execPromise} from '@/base/execPromise';
import {isCloudKitchenBusiness} from '@/features/orders/order/cloudKitchen';
import {dateLib} from '@/i18n/dates';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetOrdersForSupportQuery, GetOrdersForSupportQueryVariables} from '@/services/graphql/types.generated';
import type {AnswerPart} from '@/store/answerPart';
import {requireUserId} from '@/store/requireUserId';
import type {DateRange} from '@/store/state/dateRange';
import type {AppThunk} from '@/store/types';
import {eventContactCSOrders} from '../state/contactCSOrders';

import {type CSOrderContactTopic, type CSOrderStatus, getOrderStatuses} from '../supportOrders';

type Page = AnswerPart<GetOrdersForSupportQuery, ['my', 'ordersForSupport']>;
type SupportOrder = Page['data'][number];

type SupportFilter = {orderStatuses: CSOrderStatus[]; dateRange: DateRange; topic: CSOrderContactTopic};

export async function getOrdersForSupport(variables: GetOrdersForSupportQueryVariables): Promise<Page> {
  const {my} = await getGraphqlSdk().getOrdersForSupport(variables);
  if (!my?.ordersForSupport) throw new Error('error fetching orders for support');
  return my.ordersForSupport;
}

// Only the newest list may show: an older one was asked for what nobody wants to see any more.
let newestList = 0;

/** Nothing when another list has begun meanwhile. */
const fetchPage =
  ({orderStatuses, dateRange, topic}: SupportFilter, pageToken: string): AppThunk<Promise<Page | undefined>> =>
  async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'user id not found');
    const businessId = getState().restaurant.value?.id;
    if (!businessId) throw new Error('businessId not found');
    const listNumber = pageToken ? newestList : ++newestList;
    const isStale = () => listNumber !== newestList;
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
    if (!isStale()) {
      dispatch(eventContactCSOrders.isFetching(false));
      dispatch(eventContactCSOrders.setHasFailed(!page));
    }
    if (!page) throw failure;
    return isStale() ? undefined : page;
  };

/** The orders that staff pick from when they need help with one. */
export const actionsContactCSOrders = {
  getOrders:
    (filter: SupportFilter): AppThunk<Promise<SupportOrder[]>> =>
    async dispatch => {
      const page = await dispatch(fetchPage(filter, ''));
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
      // The list may have been loaded anew, or have this page already.
      if (!page || selectToken() !== token) return;
      dispatch(eventContactCSOrders.appendOrders({orders: page.data ?? [], nextPage: page.nextPage ?? ''}));
    },

  /** Empties the list, also for an answer that is still on its way. */
  reset: (): AppThunk => dispatch => {
    newestList++;
    dispatch(eventContactCSOrders.reset());
  },
};
