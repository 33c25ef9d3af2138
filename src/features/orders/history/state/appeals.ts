import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {GetComplainsQuery} from '@/services/graphql/types.generated';

import type {AnswerPart} from '@/store/answerPart';
import {fieldSetters} from '@/store/fieldSetters';

export type Complains = AnswerPart<GetComplainsQuery, ['my', 'complains', 'data']>;

/** Complaints against the business's orders. `pageToken` is "" when there is no further page. */
type State = {complains: Complains; pageToken: string; isFetching: boolean};

const initialState: State = {complains: [], pageToken: '', isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'appeals',
  initialState,
  reducers: {
    setComplains: set('complains'),
    appendComplains({complains}, {payload}: PayloadAction<Complains>) {
      complains.push(...payload);
    },
    setPageToken: set('pageToken'),
    setIsFetching: set('isFetching'),
    resetAppeals: () => initialState,
  },
});

export const eventAppeals = slice.actions;
export default slice.reducer;
