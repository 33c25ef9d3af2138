/*
 * Keeps a shop's loan offer in the store with a flag for a running request. A change of shop
 * resets both, so an offer doesn't outlive the shop it was loaded for.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {BnplFormOfferQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

/** `value`: the managed shop's buy-now-pay-later offer. */
type State = {value?: ResponsePart<BnplFormOfferQuery, ['my', 'bnplFormOffer']>; isFetching: boolean};

const initialState: State = {isFetching: false};
const {set, setIfGiven} = fieldSetters<State>();

const slice = createSlice({
  name: 'bnpl',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setBnplFormOffer: setIfGiven('value'),
    /** Unused. */
    resetBnplFormOffer: () => initialState,
  },
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

/**
 * `eventBnpl.isFetching` is an action creator, though it shares its name with the state field that
 * it sets.
 */
export const eventBnpl = slice.actions;
export default slice.reducer;
