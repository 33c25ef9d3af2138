import {createSlice} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';

/** The tab of the order list that is shown, named by an order status. */
type State = {status: string};

const initialState: State = {status: 'CREATED'};

const slice = createSlice({
  name: 'statusOrderList',
  initialState,
  reducers: {setStatusOrderList: fieldSetters<State>().set('status')},
});

export const eventStatusOrderList = slice.actions;
export default slice.reducer;
