/*
 * Holds one menu search: the typed text, the items found, and the paging of the server's answer. A
 * first answer replaces the results, and further pages are added behind them. Text, results and
 * paging are changed separately, so clearing one leaves the others.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {CoreMenuItemFieldsInListFragment} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {MenuOption} from '@/store/menuRecords';

/** Only what the server found has its options; what the device found itself has none. */
export type FoundMenuItem = CoreMenuItemFieldsInListFragment & {properties?: MenuOption[]};

type State = {
  /** As typed. */
  search: string;
  results: FoundMenuItem[];
  isFetching: boolean;
  /** The token of the server search's next page. */
  nextGroup?: string | null;
};

const initialState: State = {search: '', results: [], isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'searchMenu',
  initialState,
  reducers: {
    setSearch: set('search'),
    // Empties only the text. The results stay until they are cleared or replaced.
    clearSearch(state) {
      state.search = '';
    },
    setSearchMenuItemsResults(state, {payload}: PayloadAction<{data: FoundMenuItem[]}>) {
      state.results = payload.data;
    },
    // Keeps the order of the pages and doesn't remove duplicates. A missing page changes nothing.
    appendSearchMenuItemsResults({results}, {payload}: PayloadAction<FoundMenuItem[] | null | undefined>) {
      if (payload) results.push(...payload);
    },
    clearSearchMenuItemsResults(state) {
      state.results = [];
    },
    searchMenuFetching: set('isFetching'),
    setNextGroup: set('nextGroup'),
    // Clears everything at once, including the token of the next page.
    resetSearchMenuItems: () => initialState,
  },
});

export const eventSearchMenuItems = slice.actions;
export default slice.reducer;
