/*
 * Keeps the last loaded connection and a flag for a running request, which the thunk in
 * `operations` sets through the exported events.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {GetUserConnectionQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';

export type UserConnection = ResponsePart<GetUserConnectionQuery, ['my', 'userConnectionDetail']>;

/**
 * `Partial`, because `value` is an empty object until the first answer: readers must expect
 * undefined fields.
 */
type State = {value: Partial<UserConnection>; isFetching: boolean};

const initialState: State = {value: {}, isFetching: false};
const {set, setIfGiven} = fieldSetters<State>();

const slice = createSlice({
  name: 'userConnection',
  initialState,
  reducers: {setUserConnection: setIfGiven('value'), setUserConnectionFetching: set('isFetching')},
});

export const eventUserConnection = slice.actions;
export default slice.reducer;
