/*
 * Holds the list of orders for support while its pages arrive. One reducer replaces the whole page
 * value, another adds a further page to it, and the flags for loading and failure change
 * separately.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {GetOrdersForSupportQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';

type Page = {
  orders: ResponsePart<GetOrdersForSupportQuery, ['my', 'ordersForSupport', 'data']>;
  /** Token of the next page, or "" if there is none. */
  nextPage: string;
};
type State = {
  value: Page;
  isFetching: boolean;
  hasFailed: boolean;
};

const initialState: State = {value: {orders: [], nextPage: ''}, isFetching: false, hasFailed: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'contactCSOrders',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setHasFailed: set('hasFailed'),
    setOrders: set('value'),
    appendOrders({value}, {payload}: PayloadAction<Page>) {
      value.orders.push(...payload.orders);
      // The token must move on together with the orders. With the old one, the next load would ask
      // for the same page again.
      value.nextPage = payload.nextPage;
    },
    reset: () => initialState,
  },
});

export const eventContactCSOrders = slice.actions;
export default slice.reducer;
