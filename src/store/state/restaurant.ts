import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {Business} from '../business';
import {fieldSetters} from '../fieldSetters';

type RestaurantState = {
  isFetching: boolean;
  /** Ids of the shops that are being opened or closed at the moment: their request is in flight. */
  changing: number[];
  value?: Business;
};

const initialState: RestaurantState = {isFetching: false, changing: []};
const {set, setIfGiven} = fieldSetters<RestaurantState>();

/** `value`: the managed shop, which is the shop that staff have chosen in the app. */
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
    // Keeps `changing`: the request of a shop that staff have just left may still be in flight.
    resetRestaurant: ({changing}) => ({...initialState, changing}),
  },
});

export const eventRestaurant = slice.actions;

/** Returns the second argument of `whileFetching` for a request that opens or closes this shop. */
export const setShopStatusChanging = (id: number) => (isFetching: boolean) =>
  eventRestaurant.isChanging({id, isFetching});

export default slice.reducer;
