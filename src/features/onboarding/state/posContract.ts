/*
 * Keeps the point-of-sale contract of the current shop, with a flag for a running request. `value`
 * is missing until a contract has been set.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {GetPosContractQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

type State = {isFetching: boolean; value?: ResponsePart<GetPosContractQuery, ['my', 'posContract']>};

const initialState: State = {isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'posContract',
  initialState,
  reducers: {
    setPosContract: set('value'),
    setPosContractFetching: set('isFetching'),
    /** Unused. */
    resetPosContract: () => initialState,
  },
  // The contract belongs to one shop. Without this, the next shop would start with the contract of
  // the previous one.
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventPosContract = slice.actions;
export default slice.reducer;
