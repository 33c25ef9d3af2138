/*
 * Stores the latest answer about a shop's visibility next to a flag for the running request. The
 * two have separate setters, so the earlier record stays readable while a new one is loading.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {GetRestaurantDeliveryDisallowedReasonQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';

export type VisibilityRecord = ResponsePart<
  GetRestaurantDeliveryDisallowedReasonQuery,
  ['my', 'checkRestaurantVisible']
>;

/** Whether customers see the shop that was loaded last, and why not. */
type State = {isFetching: boolean; value?: VisibilityRecord};

/**
 * Without `value`, nothing has been loaded yet, which differs from a record saying the shop is
 * hidden.
 */
const initialState: State = {isFetching: false};
const {set, setIfGiven} = fieldSetters<State>();

const slice = createSlice({
  name: 'restaurantVisible',
  initialState,
  reducers: {
    setReasonDetail: setIfGiven('value'),
    setReasonFetching: set('isFetching'),
    /** Unused. */
    reset: () => initialState,
  },
});

export const eventRestaurantDelivery = slice.actions;
export default slice.reducer;
