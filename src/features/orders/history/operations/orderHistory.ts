import {execPromise} from '@/base/execPromise';
import {loadFirstPages} from '@/base/pagedLists';
import {getOrderCancelDescription} from '@/features/orders/order/operations/orderDetail';
import {isCloudKitchen} from '@/features/orders/order/operations/orderLists';
import {dateLib} from '@/i18n/dates';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {OrdersHistoryInput} from '@/services/graphql/types.generated';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {DateRange} from '@/store/state/dateRange';
import type {AppDispatch, AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {toServerDay} from '../days';
import {eventOrderHistory, type HistoryStatistics} from '../state/orderHistory';
import {cancelledOrders, markCancellationRead} from './cancelledOrders';
import {legacyOrderHistory} from './legacyOrderHistory';

// Loads the order history into the store: the orders of a range of days, and their statistics. If a list is loaded
// again before its response has come, that response is stale, and is dropped.

/** An empty list means all. */
type Filter = {orderStates: string[]; customerTypes: string[]};

const startOf = (date: Date) => dateLib(date).startOf('day').valueOf();
const endOf = (date: Date) => dateLib(date).endOf('day').valueOf();

const whileHistoryLoads = <Result>(dispatch: AppDispatch, work: () => Promise<Result>) =>
  whileFetching(dispatch, eventOrderHistory.setHistoryFetching, work);

// The inputs of the newest requests, by the first day of their range. Responses to other input objects are stale.
const newestListInputs = new Map<string, OrdersHistoryInput>();
const newestStatisticsInputs = new Map<string, object>();

const isSameInput = (input: object, before?: object) => JSON.stringify(input) === JSON.stringify(before);

const loadHistory =
  ({startDate, endDate}: DateRange, filter: Filter, businessId?: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const userId = requireUserId(getState());
    const date = toServerDay(startDate);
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
    // Compares the objects, not their content: if staff repeat a request, the earlier response is stale, too.
    const isNewest = () => newestListInputs.get(date) === input;
    dispatch(eventOrderHistory.setHasFailed(false));

    const loadPage = async (pageToken?: string) => {
      const ordersHistoryInput = pageToken ? {...input, pageToken} : input;
      const {my} = await getGraphqlSdk().getOrderHistory({userId, ordersHistoryInput});
      return required(my?.ordersHistory);
    };
    /** Staff may have scrolled through several pages, so load as many orders again. After a newer request, stop. */
    const getWantedCount = () => {
      const shownOrders = getState().orderHistory.value.items[date] ?? [];
      return isNewest() ? shownOrders.length : 0;
    };
    await whileHistoryLoads(dispatch, async () => {
      const [page, failure] = await execPromise(loadFirstPages(loadPage, getWantedCount));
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
    const date = toServerDay(startDate);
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
      // The list and the statistics share this flag. So this also ends the list's loading state, even if the list is
      // still loading.
      dispatch(eventOrderHistory.setHistoryFetching(false));
    }
  };

export const actionsOrderHistory = {
  /** Unused. */
  reset: (): AppThunk => dispatch => {
    dispatch(eventOrderHistory.resetHistory());
  },

  /** Loads the list of a range, for all branches. */
  update: (range: DateRange, orderStates: string[], customerTypes: string[]): AppThunk<Promise<void>> =>
    loadHistory(range, {orderStates, customerTypes}),

  /** Loads the list of a range, for a single branch. */
  updateWithId: (
    range: DateRange,
    businessId: number,
    orderStates: string[],
    customerTypes: string[],
  ): AppThunk<Promise<void>> => loadHistory(range, {orderStates, customerTypes}, businessId),

  updateStatistic: (range: DateRange): AppThunk<Promise<HistoryStatistics>> => loadStatistics(range),

  updateStatisticWithId: (range: DateRange, businessId: number): AppThunk<Promise<HistoryStatistics>> =>
    loadStatistics(range, businessId),

  /** Appends the next page to the list of the range that begins on this day. */
  loadMore:
    (firstDay: Date | string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      const date = toServerDay(firstDay);
      const selectPagination = () => getState().orderHistory.value.itemsPagination[date];
      const pagination = selectPagination();
      if (!pagination?.pageToken) return;
      await whileHistoryLoads(dispatch, async () => {
        const {my} = await getGraphqlSdk().getOrderHistory({userId, ordersHistoryInput: pagination});
        const {data: items, nextPage: pageToken} = required(my?.ordersHistory);
        // Drop the page if the list was loaded again meanwhile, or if it has this page already.
        if (selectPagination() !== pagination) return;
        dispatch(eventOrderHistory.appendHistory({date, items, pagination: {...pagination, pageToken}}));
      });
    },

  /** Marks a cancelled order in the list of a range as read. */
  read:
    ({startDate}: DateRange, orderId: number): AppThunk<Promise<void>> =>
    async dispatch => {
      const order = required(await markCancellationRead(orderId));
      dispatch(eventOrderHistory.readOrderCancel({date: toServerDay(startDate), order}));
    },

  ...cancelledOrders,

  /** Unused. */
  getOrderCancelDescription,
  ...legacyOrderHistory,
};
