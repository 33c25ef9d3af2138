import {createSlice} from '@reduxjs/toolkit';

import {anotherShop} from '@/store/anotherShop';
import {fieldSetters} from '@/store/fieldSetters';

/** Whether the home shows the button to the marketplace, and (`needNotify`) a badge on it. */
type State = {
  value: {
    /** Undefined until it is loaded. */
    shouldShowMarketplace?: boolean;
    needNotify: boolean;
  };
};

const initialState: State = {value: {needNotify: false}};

const slice = createSlice({
  name: 'marketplace',
  initialState,
  reducers: {setShowMarketplace: fieldSetters<State>().set('value')},
  extraReducers: builder => builder.addCase(anotherShop, () => initialState),
});

export const eventMarketplace = slice.actions;
export default slice.reducer;
