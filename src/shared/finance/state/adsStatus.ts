/*
 * Keeps the advertising status in the store, next to a flag for a running request.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {AdStatusQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

type State = {value?: ResponsePart<AdStatusQuery, ['my', 'adStatus']>; isFetching: boolean};

const initialState: State = {isFetching: false};
const {set, setIfGiven} = fieldSetters<State>();

const slice = createSlice({
  name: 'adsStatus',
  initialState,
  reducers: {setAdsStatus: setIfGiven('value'), setAdsFetching: set('isFetching'), resetAdsStatus: () => initialState},
  // Returning `initialState` replaces the whole slice: the previous shop's status disappears, and
  // `value` is absent until another one is stored.
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventAdsStatus = slice.actions;
export default slice.reducer;
