/*
 * Keeps the state of the order search: the query, the orders found, and how the loading stands.
 * Setters fill it, while the shared order events keep the found orders up to date.
 */
import {createSlice} from '@reduxjs/toolkit';

import {ORDER_STATUS} from '@/base/constants/orders';
import {eventOrders} from '@/features/orders/order/state/orders';
import {fieldSetters} from '@/store/fieldSetters';
import {type ListedOrder, readOrder, updateOrder} from '@/store/listedOrder';

type State = {
  searchQuery: string;
  orders: ListedOrder[];
  isFetching: boolean;
  /** The last search for this number has failed. */
  hasFailed: boolean;
  nextPageToken: string;
};

const initialState: State = {searchQuery: '', orders: [], isFetching: false, hasFailed: false, nextPageToken: ''};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'searchOrders',
  initialState,
  reducers: {
    setSearchQuery: set('searchQuery'),
    setOrders: set('orders'),
    setIsFetching: set('isFetching'),
    setHasFailed: set('hasFailed'),
    setNextPageToken: set('nextPageToken'),
    // Leaves the query and `nextPageToken` as they are; `reset` puts those back too.
    resetOrders(state) {
      state.orders = [];
      state.isFetching = false;
      state.hasFailed = false;
    },
    reset: () => initialState,
  },
  extraReducers: builder => {
    // `orders` is an Immer draft, so change it in place: assigning a new array to this variable
    // wouldn't reach the state.
    builder.addCase(updateOrder, ({orders}, {payload}) => {
      const index = orders.findIndex(order => order.id === payload?.id);
      // Only replaces an order already found. Others aren't added, since the event doesn't tell
      // whether they match the query.
      if (payload && index >= 0) orders[index] = payload;
    });
    // The action has only the order's id, not its new state. So set the status here.
    builder.addCase(eventOrders.cancelOrder, ({orders}, {payload}) => {
      const order = orders.find(({id}) => id === payload.orderId);
      if (order) order.orderStatus = ORDER_STATUS.CANCELED;
    });
    builder.addCase(readOrder, ({orders}, {payload}) => {
      const order = orders.find(({id}) => id === payload);
      if (order) order.new = false;
    });
  },
});

export const eventSearchOrders = slice.actions;
export default slice.reducer;
