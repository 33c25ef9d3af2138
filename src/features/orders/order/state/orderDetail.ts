import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {GetOrderCompensationQuery, OnlineOrderDetailFieldsFragment} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';

/** Whether an order may be edited now, and if not, between which times editing is closed. */
export type EditCheck = {editable: boolean; reason?: {enabledDate: string; disabledDate: string}};

/** Why the platform cancelled an order. */
export type PlatformCancellation = ResponsePart<GetOrderCompensationQuery, ['my', 'business', 'order', 'compensation']>;

type State = {
  isFetching: boolean;
  /** The order that an order's page has requested last. Responses for other orders don't become the open order. */
  awaitedId?: number;
  /** The open order. */
  value?: OnlineOrderDetailFieldsFragment;
  canEditOrder?: EditCheck;
  cancelDescription?: PlatformCancellation;
};

const initialState: State = {isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'orderDetail',
  initialState,
  reducers: {
    setOnlineOrderDetail: set('value'),
    isFetching: set('isFetching'),
    awaitOrder(state, {payload}: PayloadAction<number>) {
      state.awaitedId = payload;
      state.isFetching = true;
    },
    setCanEditOrder: set('canEditOrder'),
    resetOnlineOrderDetail: () => initialState,
    /** Call this for a change of any order. Only the open order shows a spinner. */
    updateOrderDetailFetching(state, {payload}: PayloadAction<{id: number; isFetching: boolean}>) {
      if (state.value?.id === payload.id) state.isFetching = payload.isFetching;
    },
    setCancelDescription: set('cancelDescription'),
  },
});

export const eventOrderDetail = slice.actions;
export default slice.reducer;
