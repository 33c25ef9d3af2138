import {createSlice} from '@reduxjs/toolkit';

import type {Business} from '../business';
import {fieldSetters} from '../fieldSetters';

type RestaurantState = {isFetching: boolean; value?: Business};

const initialState: RestaurantState = {isFetching: false};
const {set, keep} = fieldSetters<RestaurantState>();

/** The business being managed. */
const slice = createSlice({
  name: 'restaurant',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setRestaurant: keep('value'),
    resetRestaurant: () => initialState,
  },
});

export const eventRestaurant = slice.actions;
export default slice.reducer;
