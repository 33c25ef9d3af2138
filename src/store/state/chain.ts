import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {Business, BusinessPage} from '../business';
import {fieldSetters} from '../fieldSetters';

type ChainState = {isFetching: boolean; value?: BusinessPage};

const initialState: ChainState = {isFetching: false};
const {set, setIfGiven} = fieldSetters<ChainState>();

function keepBusinesses(state: ChainState, isKept: (business: Business) => boolean) {
  if (state.value) state.value.data = state.value.data.filter(isKept);
}

/** All shops of the user. Reloads add new shops at the end, and keep shops that the server no longer lists. */
const slice = createSlice({
  name: 'chain',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setChain: setIfGiven('value'),
    removeBusinessByIds(state, {payload}: PayloadAction<number[]>) {
      keepBusinesses(state, ({id}) => !payload.includes(id));
    },
    /** Unused. */
    removeBusinessById(state, {payload}: PayloadAction<number>) {
      keepBusinesses(state, ({id}) => id !== payload);
    },
  },
});

export const eventChain = slice.actions;
export default slice.reducer;
