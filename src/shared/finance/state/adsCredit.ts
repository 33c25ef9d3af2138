import {createSlice} from '@reduxjs/toolkit';

import {anotherShop} from '@/store/anotherShop';
import {fieldSetters} from '@/store/fieldSetters';

/** `value`: the remaining advertising credit, in baht. */
type State = {value: number; isFetching: boolean};

const initialState: State = {value: 0, isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'adsCredit',
  initialState,
  reducers: {setAdsFetching: set('isFetching'), setAdsCreditValue: set('value')},
  extraReducers: builder => builder.addCase(anotherShop, () => initialState),
});

export const eventAdsCredit = slice.actions;
export default slice.reducer;
