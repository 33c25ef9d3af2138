import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {GetComplainsQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';

/** Complaints. The server calls them "complains". */
type Complains = ResponsePart<GetComplainsQuery, ['my', 'complains', 'data']>;
export type Complain = Complains[number];

/** `pageToken`: for the next page, or "" if there is none. */
type List = {complains: Complains; pageToken: string};

/** `lists`: the complaints about each shop's orders, by the shop's public id. */
type State = {lists: Record<string, List>; isFetching: boolean};

const initialState: State = {lists: {}, isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'appeals',
  initialState,
  reducers: {
    setComplains({lists}, {payload: {shopPublicId, ...list}}: PayloadAction<List & {shopPublicId: string}>) {
      lists[shopPublicId] = list;
    },
    setIsFetching: set('isFetching'),
  },
});

export const eventAppeals = slice.actions;
export default slice.reducer;
