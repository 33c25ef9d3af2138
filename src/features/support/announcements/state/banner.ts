/*
 * Keeps the banners of the shop in the store, with a flag that tells whether they are being
 * fetched. A change of shop resets both fields, so the banners of the previous shop don't remain.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {GetBusinessBannersQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

type BusinessBanners = ResponsePart<GetBusinessBannersQuery, ['my', 'business']>;
export type Banner = ResponsePart<BusinessBanners, ['banners', number]>;

/**
 * Readers must handle null and undefined as well as the empty object at the start.
 */
type State = {value?: BusinessBanners | null; isFetching: boolean};

const initialState: State = {value: {}, isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'banner',
  initialState,
  reducers: {
    setBanner: set('value'),
    /** Sets the flag. */
    isFetching: set('isFetching'),
  },
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventBanner = slice.actions;
export default slice.reducer;
