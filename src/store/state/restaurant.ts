import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {Business} from '../business';
import {fieldSetters} from '../fieldSetters';

type RestaurantState = {
  isFetching: boolean;
  /** The shops that are being opened or closed: their requests are in flight. */
  changing: number[];
  value?: Business;
};

const initialState: RestaurantState = {isFetching: false, changing: []};
const {set, setIfGiven} = fieldSetters<RestaurantState>();

/** The managed shop, which is the one opened in the app. */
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
    // The request of a shop that staff have left may still be in flight.
    resetRestaurant: ({changing}) => ({...initialState, changing}),
  },
});

export const eventRestaurant = slice.actions;

/** For `whileFetching`: marks a shop as being opened or closed. */
export const setShopStatusChanging = (id: number) => (isFetching: boolean) =>
  eventRestaurant.isChanging({id, isFetching});

export default slice.reducer;
