import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {CoreMenuItemFieldsInListFragment} from '@/services/graphql/types.generated';
import {anotherShop} from '@/store/anotherShop';
import {fieldSetters} from '@/store/fieldSetters';
import type {MenuOption} from '../menuRecords';

/** Only what the server found has its options; what the device found itself has none. */
export type FoundMenuItem = CoreMenuItemFieldsInListFragment & {properties?: MenuOption[]};

type State = {
  /** As typed. */
  search: string;
  results: FoundMenuItem[];
  isFetching: boolean;
  /** The token of the server search's next page. */
  nextGroup?: string | null;
  /** The text of that search. */
  resultsText: string;
  /** Whether the server search for this text brought no answer. */
  hasFailed: boolean;
  /** The server search that is under way, and may still fill the list. Answers overtake each other. */
  asked?: number;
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
      Object.assign(state, {results: [], nextGroup: undefined, asked: undefined, hasFailed: false});
    },
    searchMenuFetching: set('isFetching'),
    setHasFailed: set('hasFailed'),
    setNextGroup: set('nextGroup'),
    setResultsText: set('resultsText'),
    setAsked: set('asked'),
    resetSearchMenuItems: () => initialState,
  },
  extraReducers: builder => builder.addCase(anotherShop, () => initialState),
});

export const eventSearchMenuItems = slice.actions;
export default slice.reducer;
