/*
 * Holds the survey as the server sent it and whether a fetch is running. The survey's type is
 * derived from the generated query type, so a change to the query also reaches the types in
 * `questions.ts`.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {GetCSatSurveyQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';

export type CSatSurvey = ResponsePart<GetCSatSurveyQuery, ['my', 'survey', 'getCSATQuestions']>;

type State = {value?: CSatSurvey; isFetching: boolean};

const initialState: State = {isFetching: false};
const {set, setIfGiven} = fieldSetters<State>();

const slice = createSlice({
  name: 'cSatSurvey',
  initialState,
  reducers: {setCSatSurvey: setIfGiven('value'), setFetching: set('isFetching')},
});

export const eventCSatSurvey = slice.actions;
export default slice.reducer;
