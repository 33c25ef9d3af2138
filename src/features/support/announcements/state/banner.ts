import {createSlice} from '@reduxjs/toolkit';

import type {GetBusinessBannersQuery} from '@/services/graphql/types.generated';

import {anotherShop} from '@/store/anotherShop';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';

type BusinessBanners = ResponsePart<GetBusinessBannersQuery, ['my', 'business']>;
export type Banner = ResponsePart<BusinessBanners, ['banners', number]>;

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
  extraReducers: builder => builder.addCase(anotherShop, () => initialState),
});

export const eventBanner = slice.actions;
export default slice.reducer;
