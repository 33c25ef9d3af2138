import {createSlice} from '@reduxjs/toolkit';

import type {ComboItemsWithGroupFragment} from '@/services/graphql/types.generated';
import {anotherShop} from '@/store/anotherShop';
import {fieldSetters} from '@/store/fieldSetters';

/** The restaurant's items that were made from one partner's quick menus, by menu group. */
type State = {value: ComboItemsWithGroupFragment[]; isFetching: boolean};

const initialState: State = {value: [], isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'partnerMenuList',
  initialState,
  reducers: {isFetching: set('isFetching'), setPartnerMenuList: set('value')},
  extraReducers: builder => builder.addCase(anotherShop, () => initialState),
});

export const eventPartnerMenuList = slice.actions;
export default slice.reducer;
