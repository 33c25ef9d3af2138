/*
 * Keeps order ids, the orders loaded so far, and where to go on. `setOrders` starts the list with
 * a first page, `appendOrders` adds a further one, and both move `nextPage` along.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {GetOrdersByIdsQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';

type Page = {
  orders: ResponsePart<GetOrdersByIdsQuery, ['my', 'ordersByIds', 'data']>;
  /** "" if there is no further page. */
  nextPage: string;
};
type State = {value: Page & {orderIds: number[]}; isFetching: boolean};

const initialState: State = {value: {orderIds: [], orders: [], nextPage: ''}, isFetching: false};

const slice = createSlice({
  name: 'notReadyToPickUpOrders',
  initialState,
  reducers: {
    isFetching: fieldSetters<State>().set('isFetching'),
    // Leaves `orders` and `nextPage` alone: the list changes with the next `setOrders`.
    setOrderIds({value}, {payload}: PayloadAction<number[]>) {
      value.orderIds = payload;
    },
    setOrders({value}, {payload}: PayloadAction<Page>) {
      value.orders = payload.orders;
      value.nextPage = payload.nextPage;
    },
    // Doesn't look for duplicates: a page appended twice is listed twice.
    appendOrders({value}, {payload}: PayloadAction<Page>) {
      value.orders.push(...payload.orders);
      value.nextPage = payload.nextPage;
    },
    reset: () => initialState,
  },
});

export const eventNotReadyToPickUpOrders = slice.actions;
export default slice.reducer;
