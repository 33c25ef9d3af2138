import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {Business} from '../business';
import {fieldSetters} from '../fieldSetters';

type RestaurantState = {
  /**
   * True while a shop is being opened or closed for orders, and while the app reloads a shop because staff cancel an
   * order. If several shops are being changed, only the managed one keeps it true once another one is done.
   */
  isFetching: boolean;
  /** Ids of the shops that are being opened or closed for orders. */
  changing: number[];
  value?: Business;
};

const initialState: RestaurantState = {isFetching: false, changing: []};
const {set, setIfGiven} = fieldSetters<RestaurantState>();

/** The managed shop, which is the one that staff have chosen in the app. */
const slice = createSlice({
  name: 'restaurant',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setChanging(state, {payload: {id, isChanging}}: PayloadAction<{id: number; isChanging: boolean}>) {
      const others = state.changing.filter(other => other !== id);
      state.changing = isChanging ? [...others, id] : others;
      state.isFetching = isChanging || others.includes(state.value?.id ?? 0);
    },
    setRestaurant: setIfGiven('value'),
    // Keeps `changing`: if staff leave the shop while it is being closed, this request is still in flight.
    resetRestaurant: ({changing}) => ({...initialState, changing}),
  },
});

export const eventRestaurant = slice.actions;

/** For `whileFetching`: marks a shop as being opened or closed for orders. */
export const setShopStatusChanging = (id: number) => (isChanging: boolean) =>
  eventRestaurant.setChanging({id, isChanging});

export default slice.reducer;
