import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {GetComplainsQuery} from '@/services/graphql/types.generated';

import type {AnswerPart} from '@/store/answerPart';
import {fieldSetters} from '@/store/fieldSetters';

export type Complains = AnswerPart<GetComplainsQuery, ['my', 'complains', 'data']>;

/** `pageToken` is "" when there is no further page. */
type List = {complains: Complains; pageToken: string};

/** Complaints against the orders of each shop that was looked at, by its public id. */
type State = {lists: Record<string, List>; isFetching: boolean};

const initialState: State = {lists: {}, isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'appeals',
  initialState,
  reducers: {
    setComplains({lists}, {payload: {shop, ...list}}: PayloadAction<List & {shop: string}>) {
      lists[shop] = list;
    },
    setIsFetching: set('isFetching'),
  },
});

export const eventAppeals = slice.actions;
export default slice.reducer;
