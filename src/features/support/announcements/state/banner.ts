import {createSlice} from '@reduxjs/toolkit';

import type {GetBusinessBannersQuery} from '@/services/graphql/types.generated';

import type {AnswerPart} from '@/store/answerPart';
import {fieldSetters} from '@/store/fieldSetters';

type State = {value?: AnswerPart<GetBusinessBannersQuery, ['my', 'business']> | null; isFetching: boolean};

const initialState: State = {value: {}, isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'banner',
  initialState,
  reducers: {setBanner: set('value'), isFetching: set('isFetching')},
});

export const eventBanner = slice.actions;
export default slice.reducer;
