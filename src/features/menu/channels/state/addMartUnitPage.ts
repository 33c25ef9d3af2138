import {createSlice} from '@reduxjs/toolkit';

import type {MenuItemUnitFieldsFragment} from '@/services/graphql/types.generated';

import {type Field, mergeFields} from '@/store/formFields';

/** The form for the size of a grocery item. For 6 x 1.5 litres, the count is 6, the size 1.5, and `unit` the litre. */
export type AddMartUnitPage = {
  unit: Field<MenuItemUnitFieldsFragment | undefined>;
  unitCount: Field<string>;
  unitSize: Field<string>;
};

const initialState: AddMartUnitPage = {unit: {value: undefined}, unitCount: {value: ''}, unitSize: {value: ''}};

const slice = createSlice({
  name: 'addMartUnit',
  initialState,
  reducers: {setMartUnitPage: mergeFields<AddMartUnitPage>(), resetMartUnitPage: () => initialState},
});

export const actionsAddMartUnitPage = slice.actions;
export default slice.reducer;
