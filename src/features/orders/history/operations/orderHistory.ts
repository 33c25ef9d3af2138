import * as v from '@badrap/valita';
import {execPromise} from '@/base/execPromise';
import {loadFirstPages} from '@/base/pagedLists';
import {read} from '@/base/shape';
import {getOrderCancelDescription} from '@/features/orders/order/operations/orderDetail';
import {isCloudKitchen} from '@/features/orders/order/operations/orderLists';
import {dateLib, formatDate} from '@/i18n/dates';
import {Locale} from '@/i18n/locale';
import type {Page} from '@/services/api/rest';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetOrdersByIdsQuery, OrdersHistoryInput} from '@/services/graphql/types.generated';
import {restOrder} from '@/shared/orders/orderRecord';
import {requireUserId} from '@/store/requireUserId';
import type {ResponsePart} from '@/store/responsePart';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import type {DateRange} from '@/store/state/dateRange';
import type {AppDispatch, AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventOrderHistory, type HistoryItem, type HistoryStatistics, type LegacyPage} from '../state/orderHistory';

/** An empty list means all. */
type Filter = {orderStates: string[]; customerTypes: string[]};
type CancelledPage = ResponsePart<GetOrdersByIdsQuery, ['my', 'ordersByIds', 'data']>;

/** Returns the key of a range in the store: its first day. */
const dayKey = (date: Date | string) => formatDate(date, 'YYYY-MM-DD', Locale.EN);

const startOf = (date: Date) => dateLib(date).startOf('day').valueOf();
const endOf = (date: Date) => dateLib(date).endOf('day').valueOf();

const fetching = <Result>(dispatch: AppDispatch, work: () => Promise<Result>) =>
  whileFetching(dispatch, eventOrderHistory.setHistoryFetching, work);

// The inputs of the newest requests, by `dayKey`. Responses to earlier requests are stale, and are dropped.
const newestListInputs = new Map<string, OrdersHistoryInput>();
const newestStatisticsInputs = new Map<string, object>();
/** Number of the newest list of cancelled orders. */
let newestCancelledList = 0;

const isSameInput = (input: object, before?: object) => JSON.stringify(input) === JSON.stringify(before);

const loadHistory =
  ({startDate, endDate}: DateRange, filter: Filter, businessId?: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const userId = requireUserId(getState());
    const date = dayKey(startDate);
    const input: OrdersHistoryInput = {
      startDate: startOf(startDate),
      endDate: endOf(endDate),
      ...filter,
      isCloudKitchen: isCloudKitchen(getState(), businessId),
      ...(businessId !== undefined && {businessId}),
    };
    if (!isSameInput(input, newestListInputs.get(date))) {
      // Don't show orders of another range, branch or filter until the response comes.
      dispatch(eventOrderHistory.setHistory({date, items: undefined, pagination: input}));
    }
    newestListInputs.set(date, input);
    const isNewest = () => newestListInputs.get(date) === input;
    dispatch(eventOrderHistory.setHasFailed(false));
    await fetching(dispatch, async () => {
      const loadPage = async (pageToken?: string) => {
        const ordersHistoryInput = pageToken ? {...input, pageToken} : input;
        return required((await getGraphqlSdk().getOrderHistory({userId, ordersHistoryInput})).my?.ordersHistory);
      };
      // Load all pages that staff have scrolled through, but no more pages once there is a newer request.
      const getCount = () => (isNewest() ? (getState().orderHistory.value.items[date]?.length ?? 0) : 0);
      const [page, failure] = await execPromise(loadFirstPages(loadPage, getCount));
      if (!page) {
        if (isNewest()) dispatch(eventOrderHistory.setHasFailed(true));
        throw failure;
      }
      if (!isNewest()) return;
      const {data: items, nextPage: pageToken} = page;
      dispatch(eventOrderHistory.setHistory({date, items, pagination: {...input, pageToken}}));
    });
  };

const loadStatistics =
  ({startDate, endDate}: DateRange, businessId?: number): AppThunk<Promise<HistoryStatistics>> =>
  async (dispatch, getState) => {
    const userId = requireUserId(getState());
    const date = dayKey(startDate);
    const input = {
      startDate: startOf(startDate),
      // The server includes the whole last day.
      endDate: startOf(endDate),
      isCloudKitchen: isCloudKitchen(getState(), businessId),
      ...(businessId !== undefined && {businessId}),
    };
    if (!isSameInput(input, newestStatisticsInputs.get(date))) {
      // Don't show the revenue of another range or branch until the response comes.
      dispatch(eventOrderHistory.setHistoryStatistic({date, statistics: undefined}));
    }
    newestStatisticsInputs.set(date, input);
    const isNewest = () => newestStatisticsInputs.get(date) === input;
    dispatch(eventOrderHistory.setHaveStatisticsFailed({date, hasFailed: false}));
    try {
      const {my} = await getGraphqlSdk().getOrderStatistics({userId, orderStatisticsInput: input});
      const statistics = required(my?.ordersStatistics);
      if (isNewest()) dispatch(eventOrderHistory.setHistoryStatistic({date, statistics}));
      return statistics;
    } catch (failure) {
      if (isNewest()) dispatch(eventOrderHistory.setHaveStatisticsFailed({date, hasFailed: true}));
      throw failure;
    } finally {
      dispatch(eventOrderHistory.setHistoryFetching(false));
    }
  };

async function markCancellationRead(id: number) {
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

/** Unused. */
const legacyPage = v.object({orders: v.array(restOrder)});

/** Unused. Reads a page of the REST interface. `next` loads the next page. */
function readLegacyPage(page: Page): LegacyPage {
  const {next} = page;
  return {...read(legacyPage, page), next: next && (async () => readLegacyPage(await next()))};
}

/** Unused. Builds the query of a REST request. Each value of a list becomes a parameter of its own. */
const legacyQuery = ({startDate, endDate}: DateRange, values: object) =>
  Object.entries({date: [startDate, endDate].map(date => formatDate(date, 'YYYY/MM/DD', Locale.EN)), ...values})
    .flatMap(([name, value]) => [value].flat().map(single => [name, single]))
    .filter(([, value]) => value !== undefined && value !== null)
    .map(pair => pair.join('='))
    .join('&');

/** The orders of past days, their statistics, and the list of cancelled orders that a deep link names by their ids. */
export const actionsOrderHistory = {
  /** Unused. */
  reset: (): AppThunk => dispatch => {
    dispatch(eventOrderHistory.resetHistory());
  },

  /** Loads the list for all branches. */
  update: (range: DateRange, orderStates: string[], customerTypes: string[]): AppThunk<Promise<void>> =>
    loadHistory(range, {orderStates, customerTypes}),

  /** Loads the list for a single branch. */
  updateWithId: (
    range: DateRange,
    businessId: number,
    orderStates: string[],
    customerTypes: string[],
  ): AppThunk<Promise<void>> => loadHistory(range, {orderStates, customerTypes}, businessId),

  updateStatistic: (range: DateRange): AppThunk<Promise<HistoryStatistics>> => loadStatistics(range),

  updateStatisticWithId: (range: DateRange, businessId: number): AppThunk<Promise<HistoryStatistics>> =>
    loadStatistics(range, businessId),

  /** Appends the next page of a day's list. */
  loadMore:
    (day: Date | string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      const date = dayKey(day);
      const selectPagination = () => getState().orderHistory.value.itemsPagination[date];
      const pagination = selectPagination();
      if (!pagination?.pageToken) return;
      await fetching(dispatch, async () => {
        const {my} = await getGraphqlSdk().getOrderHistory({userId, ordersHistoryInput: pagination});
        const {data: items, nextPage: pageToken} = required(my?.ordersHistory);
        // Drop the page if the list was loaded again meanwhile, or if it has this page already.
        if (selectPagination() !== pagination) return;
        dispatch(eventOrderHistory.appendHistory({date, items, pagination: {...pagination, pageToken}}));
      });
    },

  /** Marks a cancelled order of a day's list as read. */
  read:
    ({startDate}: DateRange, orderId: number): AppThunk<Promise<void>> =>
    async dispatch => {
      const order = required(await markCancellationRead(orderId));
      dispatch(eventOrderHistory.readOrderCancel({date: dayKey(startDate), order}));
    },

  /** Marks an order of the list of cancelled orders as read. */
  readCancelOrder:
    (orderId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      await markCancellationRead(orderId);
      const {items} = getState().orderHistory.value.cancelledOrder;
      const readItem = items.find(({foodOrder}) => foodOrder?.id === orderId);
      const markRead = (item: HistoryItem): HistoryItem =>
        item === readItem && item.foodOrder ? {foodOrder: {...item.foodOrder, cancellationReadTime: Date.now()}} : item;
      dispatch(eventOrderHistory.setCancelledOrder(items.map(markRead)));
    },

  /**
   * Loads the list of cancelled orders, or adds its next page if there is one. Rejects with a string, not an error, if
   * no user is signed in or no shop is managed.
   */
  getOrdersById:
    (ids: number[], isLoadMore: boolean): AppThunk<Promise<CancelledPage>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      if (!userId) return Promise.reject('User Id is not found.');
      const businessId = getState().restaurant.value?.id;
      if (!businessId) return Promise.reject('businessId is not found.');

      const list = isLoadMore ? newestCancelledList : ++newestCancelledList;
      const selectList = () => getState().orderHistory.value.cancelledOrder;
      const pageToken = (isLoadMore && selectList().nextPage) || '';
      if (isLoadMore && !pageToken) return [];
      return fetching(dispatch, async () => {
        const {my} = await getGraphqlSdk().getOrdersByIds({userId, in: {businessId, ids, pageToken}});
        const {data, nextPage} = required(my?.ordersByIds);
        const isReplaced = list !== newestCancelledList;
        const hasPageAlready = isLoadMore && selectList().nextPage !== pageToken;
        if (isReplaced || hasPageAlready) return data;
        const items = isLoadMore ? withoutRepeats([...selectList().items, ...data]) : data;
        dispatch(eventOrderHistory.setCancelledOrder(items));
        dispatch(eventOrderHistory.setCancelledOrderNextPage(nextPage || undefined));
        return data;
      });
    },

  /** Unused. */
  getOrderCancelDescription,

  // The same operations over the REST interface. No screen uses them any more.

  /** Unused. */
  legacyUpdate:
    (range: DateRange, orderStatus: string[], customerType: string[]): AppThunk<Promise<void>> =>
    (dispatch, getState, {api}) =>
      fetching(dispatch, async () => {
        const query = legacyQuery(range, {orderStatus, customerType});
        const page = await (isCloudKitchen(getState()) ? api.orderCKHistory(query) : api.orderHistory(query));
        dispatch(eventOrderHistory.legacySetHistory({date: dayKey(range.startDate), page: readLegacyPage(page)}));
      }),

  /** Unused. */
  legacyUpdateWithId:
    (range: DateRange, businessId: number, orderStatus: string[], customerType: string[]): AppThunk<Promise<void>> =>
    (dispatch, getState, {api}) =>
      fetching(dispatch, async () => {
        const query = legacyQuery(range, {businessId, orderStatus, customerType});
        const page = await (isCloudKitchen(getState())
          ? api.orderCKHistoryWithId(query)
          : api.orderHistoryWithId(query));
        dispatch(eventOrderHistory.legacySetHistory({date: dayKey(range.startDate), page: readLegacyPage(page)}));
      }),

  /** Unused. */
  legacyUpdateStatistic:
    (range: DateRange): AppThunk<Promise<void>> =>
    async (dispatch, getState, {api}) => {
      try {
        const statistics = await (isCloudKitchen(getState())
          ? api.orderCKHistoryStatistic(range)
          : api.orderHistoryStatistic(range));
        dispatch(eventOrderHistory.legacySetHistoryStatistic({date: dayKey(range.startDate), statistics}));
      } catch (failure) {
        dispatch(eventOrderHistory.setHistoryFetching(false));
        throw failure;
      }
    },

  /** Unused. */
  legacyUpdateStatisticWithId:
    (range: DateRange, businessId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState, {api}) => {
      const statistics = await (isCloudKitchen(getState())
        ? api.orderCKHistoryStatisticWithId(range, businessId)
        : api.orderHistoryStatisticWithId(range, businessId));
      dispatch(eventOrderHistory.legacySetHistoryStatistic({date: dayKey(range.startDate), statistics}));
    },

  /** Unused. */
  legacyLoadMore:
    (day: Date | string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const date = dayKey(day);
      const next = getState().orderHistory.value.legacy.items[date]?.next;
      if (!next) return;
      await fetching(dispatch, async () => {
        dispatch(eventOrderHistory.legacyAppendHistory({date, page: await next()}));
      });
    },

  /** Unused. */
  legacyRead:
    ({startDate}: DateRange, orderId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState, {api}) => {
      const response = await (isCloudKitchen(getState())
        ? api.updateOrderCKCancelledRead(orderId)
        : api.updateOrderCancelledRead(orderId));
      dispatch(eventOrderHistory.legacyReadOrderCancel({date: dayKey(startDate), order: read(restOrder, response)}));
    },
};
