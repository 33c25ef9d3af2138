import {createSlice} from '@reduxjs/toolkit';
import {fieldSetters} from '@/store/fieldSetters';
import {shopChanged} from '@/store/shopChanged';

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
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventMarketplace = slice.actions;
export default slice.reducer;
