/*
 * Stores the menu statistics and whether they are being fetched, and empties both when the shop
 * changes, so that one shop's figures don't remain for the next.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {GetMenuStatisticQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

export type MenuStatistics = ResponsePart<GetMenuStatisticQuery, ['my', 'menu', 'statistics']>;

/**
 * `value` is absent at first, and again after a change of shop.
 */
type State = {value?: MenuStatistics; isFetching: boolean};

const initialState: State = {isFetching: false};
const {set, setIfGiven} = fieldSetters<State>();

const slice = createSlice({
  name: 'menuStatistics',
  initialState,
  reducers: {isFetching: set('isFetching'), setMenuStatistics: setIfGiven('value')},
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventMenuStatistics = slice.actions;
export default slice.reducer;
