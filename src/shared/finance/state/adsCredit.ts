/*
 * Keeps the last loaded advertising credit in the store, next to a flag for a running request.
 */
import {createSlice} from '@reduxjs/toolkit';
import {fieldSetters} from '@/store/fieldSetters';
import {shopChanged} from '@/store/shopChanged';

/** `value`: the remaining advertising credit, in baht. */
type State = {value: number; isFetching: boolean};

/**
 * A value of 0 can mean that nothing is loaded yet or that the credit is used up.
 */
const initialState: State = {value: 0, isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'adsCredit',
  initialState,
  reducers: {setAdsFetching: set('isFetching'), setAdsCreditValue: set('value')},
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventAdsCredit = slice.actions;
export default slice.reducer;
