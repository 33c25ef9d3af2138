/*
 * Keeps at most one alert from the server in the store, and none at the start. A reset returns the
 * initial state object itself, so `value` is then absent and not null.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {GetInsightAlertQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '../fieldSetters';
import type {ResponsePart} from '../responsePart';

/** The server's advice for a screen. A popup or toast shows it. */
export type InsightAlert = ResponsePart<GetInsightAlertQuery, ['my', 'insightAlertPopup']>;

type State = {value?: InsightAlert};

const initialState: State = {};

const slice = createSlice({
  name: 'insight',
  initialState,
  reducers: {setInsightData: fieldSetters<State>().setIfGiven('value'), resetInsightData: () => initialState},
});

export const eventInsightAlert = slice.actions;
export default slice.reducer;
