import {createSlice} from '@reduxjs/toolkit';

import type {BranchChoice} from '@/store/branchOfBusiness';
import {mergeFields} from '@/store/formFields';

/** A choice of a filter. `sort`: the filter, by order status or by customer type. `name`: the text on the screen. */
export type HistoryFilterEntry = {sort: 'status' | 'customer'; name: string; type: string};

export type OrderHistoryFilterForm = {
  filterSetting: {title: string; filterList: HistoryFilterEntry[]; showFilter: boolean};
  selectedFilter: HistoryFilterEntry[];
  /** The branch that staff have chosen in the history, and the shop that was managed then. */
  branch?: BranchChoice & {managedShopId?: number};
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
