/*
 * Keeps suggested photos for the current shop, with one flag for loading and one for a toast. A
 * change of shop returns all of them to the start, so neither the photos nor a visible toast carry
 * over to the next shop.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {GetRestaurntSuggestionPhotoQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '../fieldSetters';
import type {ResponsePart} from '../responsePart';
import {shopChanged} from '../shopChanged';

export type PhotoSuggestions = ResponsePart<
  GetRestaurntSuggestionPhotoQuery,
  ['my', 'businessPreviewPhoto', 'entities']
>;

type PhotoSuggestionState = {isFetching: boolean; value?: PhotoSuggestions; toastVisible: boolean};

const initialState: PhotoSuggestionState = {isFetching: false, toastVisible: false};
const {set, setIfGiven} = fieldSetters<PhotoSuggestionState>();

/** Shop photos that the platform suggests. */
const slice = createSlice({
  name: 'restaurantPhotoSuggestion',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setRestaurantPhotoSuggestion: setIfGiven('value'),
    setSuggestionToastVisible: set('toastVisible'),
    /** Unused. */
    reset: () => initialState,
  },
  // This also sets `isFetching` to false, whether or not a request is still running.
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventRestaurantPhotoSuggestion = slice.actions;
export default slice.reducer;
