import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {CoreMenuItemFieldsInListFragment} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import {shopChanged} from '@/store/shopChanged';
import type {MenuOption} from '../menuRecords';
import type {LoadedMenuItem} from './menu';

/** `menuItems`: the items that have this option. Absent until they are loaded. */
export type LoadedMenuOption = MenuOption & {menuItems?: (CoreMenuItemFieldsInListFragment | LoadedMenuItem)[]};

type State = {
  value?: {data: LoadedMenuOption[]; nextPage?: string | null};
  /**
   * Ids of the options created since the app started, newest first. The server returns new options last, so
   * `setMenuOption` moves them to the top of the list.
   */
  createdIds: string[];
  isFetching: boolean;
  /** Whether the last request for the first options failed. */
  hasFailed: boolean;
};

const initialState: State = {createdIds: [], isFetching: false, hasFailed: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'menuOption',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setHasFailed: set('hasFailed'),
    /** Replaces the whole list. New options come first. */
    setMenuOption(state, {payload: {data, nextPage}}: PayloadAction<NonNullable<State['value']>>) {
      const newest = state.createdIds.flatMap(createdId => data.find(({id}) => id === createdId) ?? []);
      state.value = {data: [...newest, ...data.filter(option => !newest.includes(option))], nextPage};
    },
    /**
     * Adds a new option at the top of the list. If the list isn't loaded yet, it stays so: otherwise it would only show
     * the new option.
     */
    addMenuOption({value, createdIds}, {payload}: PayloadAction<LoadedMenuOption>) {
      createdIds.unshift(payload.id);
      value?.data.unshift(payload);
    },
    removeMenuOption({value}, {payload}: PayloadAction<{optionIndex: number}>) {
      if (value && payload.optionIndex >= 0) value.data.splice(payload.optionIndex, 1);
    },
    editMenuOption({value}, {payload}: PayloadAction<{optionIndex: number; data: LoadedMenuOption}>) {
      if (value && payload.optionIndex in value.data) value.data[payload.optionIndex] = payload.data;
    },
  },
  extraReducers: builder => builder.addCase(shopChanged, ({createdIds}) => ({...initialState, createdIds})),
});

export const eventMenuOption = slice.actions;
export default slice.reducer;
