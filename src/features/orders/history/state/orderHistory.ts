import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {eventOrders} from '@/features/orders/order/state/orders';
import type {
  GetOrderHistoryQuery,
  GetOrderStatisticsQuery,
  OnlineOrderDetailFieldsFragment,
  OrdersHistoryInput,
} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {type LegacyHistory, legacyReducers} from './legacyOrderHistory';

type Order = OnlineOrderDetailFieldsFragment;
export type HistoryItem = ResponsePart<GetOrderHistoryQuery, ['my', 'ordersHistory', 'data', number]>;
export type HistoryStatistics = ResponsePart<GetOrderStatisticsQuery, ['my', 'ordersStatistics']>;

/** Values by the first day of their range, such as "2026-12-29". */
export type ByDay<Value> = Partial<Record<string, Value>>;
export type ForDay<Value> = {date: string} & Value;

type State = {
  value: {
    items: ByDay<HistoryItem[]>;
    /** Input for the next page of the list. */
    itemsPagination: ByDay<OrdersHistoryInput>;
    statistics: ByDay<HistoryStatistics>;
    /** Unused. */
    legacy: LegacyHistory;
    /** For the screen `CancelOrderList`, which a deep link opens with the ids of these orders. */
    cancelledOrder: {items: HistoryItem[]; nextPage?: string};
  };
  isFetching: boolean;
  /** True if the list has failed to load. */
  hasFailed: boolean;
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

function removeLoaded(state: State) {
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
    /** Replaces a cancelled order after staff have read it. */
    readOrderCancel({value}, {payload}: PayloadAction<ForDay<{order: Order}>>) {
      const item = value.items[payload.date]?.find(({foodOrder}) => foodOrder?.id === payload.order.id);
      if (item) item.foodOrder = payload.order;
    },
    resetHistory: removeLoaded,
    setHistoryStatistic({value}, {payload}: PayloadAction<ForDay<{statistics?: HistoryStatistics}>>) {
      value.statistics[payload.date] = payload.statistics;
    },
    setCancelledOrder({value}, {payload}: PayloadAction<HistoryItem[]>) {
      value.cancelledOrder.items = payload;
    },
    setCancelledOrderNextPage({value}, {payload}: PayloadAction<string | undefined>) {
      value.cancelledOrder.nextPage = payload;
    },
    ...legacyReducers,
  },
  // The test mode has its own orders: when it starts or ends, the loaded ones are removed.
  extraReducers: builder => builder.addCase(eventOrders.resetOrders, removeLoaded),
});

export const eventOrderHistory = slice.actions;
export default slice.reducer;
