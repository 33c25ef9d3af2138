import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {CoreMenuItemFieldsInListFragment} from '@/services/graphql/types.generated';
import {anotherShop} from '@/store/anotherShop';
import {fieldSetters} from '@/store/fieldSetters';
import type {MenuOption} from '../menuRecords';
import type {LoadedMenuItem} from './menu';

/** `menuItems`: the items that have the option, once they were loaded. */
export type LoadedMenuOption = MenuOption & {menuItems?: (CoreMenuItemFieldsInListFragment | LoadedMenuItem)[]};

type State = {
  value?: {data: LoadedMenuOption[]; nextPage?: string | null};
  isFetching: boolean;
  /** Whether the first options didn't come when they were last asked for. */
  hasFailed: boolean;
};

const initialState: State = {isFetching: false, hasFailed: false};
const {set, keep} = fieldSetters<State>();

const slice = createSlice({
  name: 'menuOption',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setHasFailed: set('hasFailed'),
    setMenuOption: keep('value'),
    addMenuOption(state, {payload}: PayloadAction<LoadedMenuOption | null | undefined>) {
      if (!payload) return;
      if (state.value) state.value.data.unshift(payload);
      else state.value = {data: [payload]};
    },
    removeMenuOption({value}, {payload}: PayloadAction<{optionIndex: number}>) {
      if (value && payload.optionIndex >= 0) value.data.splice(payload.optionIndex, 1);
    },
    editMenuOption({value}, {payload}: PayloadAction<{optionIndex: number; data: LoadedMenuOption}>) {
      if (value && payload.optionIndex in value.data) value.data[payload.optionIndex] = payload.data;
    },
  },
  extraReducers: builder => builder.addCase(anotherShop, () => initialState),
});

export const eventMenuOption = slice.actions;
export default slice.reducer;
