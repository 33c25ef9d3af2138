/*
 * Keeps the details of a single complaint in the store, with a flag for a load in progress. Each
 * setter changes one of the two, and the reset clears both.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {GetComplainDetailQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';

/** A customer's complaint. An appeal is the shop's objection to it. */
export type ComplainDetail = ResponsePart<GetComplainDetailQuery, ['my', 'complainDetail']>;

type State = {complainDetail?: ComplainDetail; isFetching: boolean};

const initialState: State = {isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'appealDetail',
  initialState,
  reducers: {
    setComplainDetail: set('complainDetail'),
    setIsFetching: set('isFetching'),
    // Returns the initial state instead of changing the draft, so `isFetching` also becomes false.
    resetComplainDetail: () => initialState,
  },
});

export const eventAppealDetail = slice.actions;
export default slice.reducer;
