import {createSlice} from '@reduxjs/toolkit';

import type {GetPosContractQuery} from '@/services/graphql/types.generated';
import {anotherShop} from '@/store/anotherShop';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';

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
  extraReducers: builder => builder.addCase(anotherShop, () => initialState),
});

export const eventPosContract = slice.actions;
export default slice.reducer;
