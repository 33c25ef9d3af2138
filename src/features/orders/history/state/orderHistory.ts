import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {eventOrders} from '@/features/orders/order/state/orders';
import type {
  GetOrderHistoryQuery,
  GetOrderStatisticsQuery,
  OnlineOrderDetailFieldsFragment,
  OrdersHistoryInput,
} from '@/services/graphql/types.generated';
import type {AnswerPart} from '@/store/answerPart';
import {fieldSetters} from '@/store/fieldSetters';

type Order = OnlineOrderDetailFieldsFragment;
export type HistoryItem = AnswerPart<GetOrderHistoryQuery, ['my', 'ordersHistory', 'data', number]>;
export type HistoryStatistics = AnswerPart<GetOrderStatisticsQuery, ['my', 'ordersStatistics']>;

/** A page of the REST interface. */
export type LegacyPage = {orders: Order[]; next?: () => Promise<LegacyPage>};

/** By the first day of the range, "YYYY-MM-DD". */
type ByDay<Value> = Partial<Record<string, Value>>;
type ForDay<Value> = {date: string} & Value;

type State = {
  value: {
    items: ByDay<HistoryItem[]>;
    /** What the list was asked for, with the token of its next page. */
    itemsPagination: ByDay<OrdersHistoryInput>;
    statistics: ByDay<HistoryStatistics>;
    /** Unused. */
    legacy: {items: ByDay<LegacyPage>; statistics: ByDay<unknown>};
    /** Orders picked by their ids. */
    cancelledOrder: {items: HistoryItem[]; nextPage?: string};
  };
  isFetching: boolean;
  /** Whether the list of the range didn't come when it was last asked for. */
  hasFailed: boolean;
  /** The same of the statistics. */
  haveStatisticsFailed: ByDay<boolean>;
};

const initialState: State = {
  value: {
    items: {},
    itemsPagination: {},
    statistics: {},
    legacy: {items: {}, statistics: {}},
    cancelledOrder: {items: []},
  },
  isFetching: false,
  hasFailed: false,
  haveStatisticsFailed: {},
};

const {set} = fieldSetters<State>();

function empty(state: State) {
  state.value = initialState.value;
}

const slice = createSlice({
  name: 'orderHistory',
  initialState,
  reducers: {
    setHistoryFetching: set('isFetching'),
    setHasFailed: set('hasFailed'),
    setHaveStatisticsFailed(state, {payload}: PayloadAction<ForDay<{hasFailed: boolean}>>) {
      state.haveStatisticsFailed[payload.date] = payload.hasFailed;
    },
    setHistory({value}, {payload}: PayloadAction<ForDay<{items?: HistoryItem[]; pagination?: OrdersHistoryInput}>>) {
      value.items[payload.date] = payload.items;
      if (payload.pagination) value.itemsPagination[payload.date] = payload.pagination;
    },
    appendHistory({value}, {payload}: PayloadAction<ForDay<{items: HistoryItem[]; pagination: OrdersHistoryInput}>>) {
      value.items[payload.date] = [...(value.items[payload.date] ?? []), ...payload.items];
      value.itemsPagination[payload.date] = payload.pagination;
    },
    readOrderCancel({value}, {payload}: PayloadAction<ForDay<{order: Order}>>) {
      const item = value.items[payload.date]?.find(({foodOrder}) => foodOrder?.id === payload.order.id);
      if (item) item.foodOrder = payload.order;
    },
    resetHistory: empty,
    setHistoryStatistic({value}, {payload}: PayloadAction<ForDay<{statistics?: HistoryStatistics}>>) {
      value.statistics[payload.date] = payload.statistics;
    },
    setCancelledOrder({value}, {payload}: PayloadAction<HistoryItem[]>) {
      value.cancelledOrder.items = payload;
    },
    setCancelledOrderNextPage({value}, {payload}: PayloadAction<string | undefined>) {
      value.cancelledOrder.nextPage = payload;
    },
    /** Unused. */
    legacySetHistory({value}, {payload}: PayloadAction<ForDay<{page: LegacyPage}>>) {
      value.legacy.items[payload.date] = payload.page;
    },
    /** Unused. */
    legacyAppendHistory({value}, {payload}: PayloadAction<ForDay<{page: LegacyPage}>>) {
      const earlierOrders = value.legacy.items[payload.date]?.orders ?? [];
      value.legacy.items[payload.date] = {...payload.page, orders: [...earlierOrders, ...payload.page.orders]};
    },
    /** Unused. */
    legacyReadOrderCancel({value}, {payload}: PayloadAction<ForDay<{order: Order}>>) {
      const orders = value.legacy.items[payload.date]?.orders ?? [];
      const index = orders.findIndex(({id}) => id === payload.order.id);
      if (index >= 0) orders[index] = payload.order;
    },
    /** Unused. */
    legacySetHistoryStatistic({value}, {payload}: PayloadAction<ForDay<{statistics: unknown}>>) {
      value.legacy.statistics[payload.date] = payload.statistics;
    },
  },
  // The end of the test mode takes away all orders.
  extraReducers: builder => builder.addCase(eventOrders.resetOrders, empty),
});

export const eventOrderHistory = slice.actions;
export default slice.reducer;
