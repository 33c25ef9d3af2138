import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {Business} from '../business';
import {fieldSetters} from '../fieldSetters';

type RestaurantState = {
  isFetching: boolean;
  /** Which shops staff are opening or closing. It may be others than the one being managed. */
  changing: number[];
  value?: Business;
};

const initialState: RestaurantState = {isFetching: false, changing: []};
const {set, setIfGiven} = fieldSetters<RestaurantState>();

/** The business being managed. */
const slice = createSlice({
  name: 'restaurant',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    isChanging(state, {payload: {id, isFetching}}: PayloadAction<{id: number; isFetching: boolean}>) {
      const others = state.changing.filter(other => other !== id);
      state.changing = isFetching ? [...others, id] : others;
      state.isFetching = isFetching;
    },
    setRestaurant: setIfGiven('value'),
    // The shop that staff have left may still be closing, which its branch shows wherever it is chosen.
    resetRestaurant: ({changing}) => ({...initialState, changing}),
  },
});

export const eventRestaurant = slice.actions;

/** For `whileFetching`: the busy flag of a change to whether one shop takes orders. */
export const setShopStatusChanging = (id: number) => (isFetching: boolean) =>
  eventRestaurant.isChanging({id, isFetching});

export default slice.reducer;
