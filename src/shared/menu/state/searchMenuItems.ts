import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {CoreMenuItemFieldsInListFragment} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import {shopChanged} from '@/store/shopChanged';
import type {MenuOption} from '../menuRecords';

/** A search result. `properties`: its options, which only results from the server have. */
export type FoundMenuItem = CoreMenuItemFieldsInListFragment & {properties?: MenuOption[]};

type State = {
  /** The text in the search field. */
  search: string;
  results: FoundMenuItem[];
  /** True while a further page loads, and not during a new search. */
  isFetching: boolean;
  /** The token of the next page of results from the server. */
  nextGroup?: string | null;
  /** The search text to which `nextGroup` belongs. */
  resultsText: string;
  /** Whether the last search on the server failed. */
  hasFailed: boolean;
  /** Number of the search in flight. Responses to earlier searches are stale, and are dropped. */
  requestId?: number;
};

const initialState: State = {search: '', resultsText: '', results: [], isFetching: false, hasFailed: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'searchMenu',
  initialState,
  reducers: {
    setSearch: set('search'),
    /** Unused. */
    clearSearch(state) {
      state.search = '';
    },
    setSearchMenuItemsResults(state, {payload}: PayloadAction<{data: FoundMenuItem[]}>) {
      state.results = payload.data;
      state.hasFailed = false;
    },
    appendSearchMenuItemsResults({results}, {payload}: PayloadAction<FoundMenuItem[] | null | undefined>) {
      if (payload) results.push(...payload);
    },
    /** Unused. */
    clearSearchMenuItemsResults(state) {
      Object.assign(state, {results: [], nextGroup: undefined, requestId: undefined, hasFailed: false});
    },
    searchMenuFetching: set('isFetching'),
    setHasFailed: set('hasFailed'),
    setNextGroup: set('nextGroup'),
    setResultsText: set('resultsText'),
    setRequestId: set('requestId'),
    resetSearchMenuItems: () => initialState,
  },
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventSearchMenuItems = slice.actions;
export default slice.reducer;
