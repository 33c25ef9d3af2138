import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';
import type {RootState} from '@/store/types';

/** An edit that waits for the customer's payment. It stays in the list until staff have seen the result. */
export type PendingEdit = {id: number; updatePending: boolean; epaymentStatus?: string | null};

type State = {orderPendings: PendingEdit[]};

const initialState: State = {orderPendings: []};

const slice = createSlice({
  name: 'orderUpdatePending',
  initialState,
  reducers: {
    /** Replaces the whole list. */
    updatePending: fieldSetters<State>().setIfGiven('orderPendings'),
    removeUpdatePendingById(state, {payload}: PayloadAction<number | undefined>) {
      state.orderPendings = state.orderPendings.filter(({id}) => id !== payload);
    },
  },
});

/** True if the customer still has to pay for an edit of the order. */
export const selectHasUnpaidEdit = ({orderUpdatePending}: RootState, orderId: number) =>
  orderUpdatePending.orderPendings.some(({id, updatePending}) => id === orderId && updatePending);

export const eventOrderUpdatePending = slice.actions;
export default slice.reducer;
