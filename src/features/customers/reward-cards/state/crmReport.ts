import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {GetCrmReportFieldsFragment, GetCrmReportQueryVariables} from '@/services/graphql/types.generated';

import {fieldSetters} from '@/store/fieldSetters';

type State = {
  crmReport?: GetCrmReportFieldsFragment | null;
  /** The shop and the period that the report is about, or will be when it comes. */
  question?: GetCrmReportQueryVariables;
};

const initialState: State = {};
const {set} = fieldSetters<State>();

export const isSameQuestion = (one?: GetCrmReportQueryVariables, other?: GetCrmReportQueryVariables) =>
  JSON.stringify(one) === JSON.stringify(other);

const slice = createSlice({
  name: 'crmReport',
  initialState,
  reducers: {
    setCRMReport: set('crmReport'),
    /** A report that is about something else goes before the next one comes. */
    ask(state, {payload}: PayloadAction<GetCrmReportQueryVariables>) {
      if (isSameQuestion(state.question, payload)) return;
      delete state.crmReport;
      state.question = payload;
    },
  },
});

export const eventCrmReport = slice.actions;
export default slice.reducer;
