import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';

/** An edit of an accepted order, from the moment the server holds it back until the merchant saw it settled. */
export type PendingEdit = {id: number; updatePending: boolean; epaymentStatus?: string | null};

type State = {orderPendings: PendingEdit[]};

const initialState: State = {orderPendings: []};

const slice = createSlice({
  name: 'orderUpdatePending',
  initialState,
  reducers: {
    updatePending: fieldSetters<State>().keep('orderPendings'),
    removeUpdatePendingById(state, {payload}: PayloadAction<number | undefined>) {
      state.orderPendings = state.orderPendings.filter(({id}) => id !== payload);
    },
  },
});

export const eventOrderUpdatePending = slice.actions;
export default slice.reducer;
