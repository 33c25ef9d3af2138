/*
 * Holds two lists of sales channels without their items, and a flag for a running request. The
 * lists are set independently of each other, and a reset clears both along with the flag.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {MultiChannelWithoutMenuFragment} from '@/services/graphql/types.generated';

import {fieldSetters} from '@/store/fieldSetters';

/** Unused. The slice `multiChannel` has the sales channels. */
type State = {
  all?: MultiChannelWithoutMenuFragment[];
  value?: MultiChannelWithoutMenuFragment[];
  isFetching: boolean;
};

const initialState: State = {isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'multiChannelWithoutMenu',
  initialState,
  reducers: {
    setAllMultiChannel: set('all'),
    setMultiChannel: set('value'),
    isFetching: set('isFetching'),
    // Both lists become undefined again, not empty.
    resetMultiChannel: () => initialState,
  },
});

export const eventMultiChannelWithoutMenu = slice.actions;
export default slice.reducer;
