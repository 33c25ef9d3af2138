import {createSlice} from '@reduxjs/toolkit';

import type {BranchChoice} from '@/store/branchOfBusiness';
import {mergeFields} from '@/store/pageForm';

/** `sort`: whether it filters by order status or by kind of customer; `name` is what is shown. */
export type HistoryFilterEntry = {sort: 'status' | 'customer'; name: string; type: string};

export type OrderHistoryFilterForm = {
  filterSetting: {title: string; filterList: HistoryFilterEntry[]; showFilter: boolean};
  selectedFilter: HistoryFilterEntry[];
  /** Chosen in the history, at the home of that shop. Until then it is about the shop being managed, or all. */
  branch?: BranchChoice & {chosenAt?: number};
};

const initialState: OrderHistoryFilterForm = {
  filterSetting: {title: '', filterList: [], showFilter: false},
  selectedFilter: [],
};

const slice = createSlice({
  name: 'orderHistoryFilter',
  initialState,
  reducers: {setOrderHistoryFilter: mergeFields<OrderHistoryFilterForm>(), resetOrderHistoryFilter: () => initialState},
});

export const actionsOrderHistoryFilter = slice.actions;
export default slice.reducer;
